import { readdirSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { expect, test } from "vitest";

/** The folders from the top. Each imports only what lies below it, nothing beside it. */
const FLOORS = [
  ["root"],
  ["screens"],
  ["shell"],
  ["accounts", "backtest", "pilot"],
  ["charts"],
  ["data"],
  ["bots"],
  ["engine"],
  ["market"],
  ["ui"],
  ["platform"],
  ["messages"],
];

const IMPORTED = /(?:\bfrom|\bimport|\()\s*"(\.[^"]+)"/g;

test("every import leads down the floors", () => {
  const files = readdirSync("src", { recursive: true, encoding: "utf8" });
  const imports = files
    .filter((file) => /\/.*\.tsx?$/.test(file))
    .flatMap((file) =>
      [...readFileSync(join("src", file), "utf8").matchAll(IMPORTED)].map(
        ([, path = ""]) => [file, join(dirname(file), path)] as const,
      ),
    );
  expect(imports.length).toBeGreaterThan(0);
  const wrong = imports.filter(
    ([file, imported]) => roomOf(file) !== roomOf(imported) && !(floorOf(imported) > floorOf(file)),
  );
  expect(wrong.map(([file, imported]) => `${file} imports ${imported}`)).toEqual([]);
});

const floorOf = (path: string) => FLOORS.findIndex((rooms) => rooms.includes(topOf(path)));

/** Pages are apart from each other, too. */
const roomOf = (path: string) =>
  topOf(path) === "screens" ? path.split("/").slice(0, 2).join("/") : topOf(path);

const topOf = (path: string) => path.split("/")[0] ?? "";
