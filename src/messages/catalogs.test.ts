import { IntlMessageFormat } from "intl-messageformat";
import { describe, expect, test } from "vitest";
import { catalogOf } from "./catalogs";

/** Kinds of nodes in a parsed message. */
const TYPE = { argument: 1, number: 2, plural: 6, tag: 8 } as const;

type Node = ReturnType<IntlMessageFormat["getAst"]>[number];

/** Every text with its dotted key, in catalog order. */
function texts(entry: unknown, key = ""): [key: string, text: string][] {
  if (typeof entry === "string") return [[key, entry]];
  return Object.entries(entry as object).flatMap(([name, value]) =>
    texts(value, key ? `${key}.${name}` : name),
  );
}

/** What a caller has to know of a message: its placeholders, number arguments and tags. */
function parts(text: string, locale: string): string[] {
  const found = new Set<string>();
  const visit = (nodes: Node[]) => {
    for (const node of nodes) {
      if (node.type === TYPE.argument || node.type === TYPE.plural) found.add(`{${node.value}}`);
      if (node.type === TYPE.number) found.add(`{${node.value}, number}`);
      if (node.type === TYPE.tag) found.add(`<${node.value}>`);
      if (node.type === TYPE.tag) visit(node.children);
      if (node.type === TYPE.plural)
        for (const form of Object.values(node.options)) visit(form.value);
    }
  };
  visit(new IntlMessageFormat(text, locale).getAst());
  return [...found].sort();
}

const en = texts(catalogOf("en"));
const zh = texts(catalogOf("zh-CN"));

test("both catalogs have the same keys in the same order", () => {
  expect(zh.map(([key]) => key)).toEqual(en.map(([key]) => key));
  const sectionIds = (catalog: typeof en) => catalog.filter(([key]) => key.endsWith(".id"));
  expect(sectionIds(zh)).toEqual(sectionIds(en));
});

test("a Chinese text takes the same values and tags as its English twin, and no plural form", () => {
  const wrong = en.filter(([, text], i) => {
    const chinese = zh[i]?.[1] ?? "";
    return (
      chinese.includes("plural,") || parts(text, "en").join() !== parts(chinese, "zh-CN").join()
    );
  });
  expect(wrong).toEqual([]);
});

describe.each([
  ["English", en],
  ["Chinese", zh],
])("%s", (_language, catalog) => {
  test("no text is empty, breaks its line or hides a brace behind an apostrophe", () => {
    expect(catalog.filter(([, text]) => text.trim() === "" || /\n|'[{}]/.test(text))).toEqual([]);
  });
});
