import { expect, test, vi } from "vitest";
import { withCookie } from "./withCookie";

/** A start of the app, whose requests are answered, or lost, when the test says so. */
function startPhone(isKnown = false) {
  const asked: string[] = [];
  const out: { answer(status?: number): void; lose(): void }[] = [];
  const leave = vi.fn(() => {
    throw new Error("no room for a note");
  });
  const note = { isThere: () => isKnown, leave };
  const send = withCookie((target) => {
    asked.push(String(target));
    return new Promise((resolve, reject) => {
      out.push({
        answer: (status) => resolve(new Response(null, { status })),
        lose: () => reject(new Error("lost")),
      });
    });
  }, note);
  return { send, asked, out, note };
}

const settled = () => new Promise((resolve) => setTimeout(resolve));

test("a new phone's requests go out one by one until the site has answered one", async () => {
  const { send, asked, out, note } = startPhone();
  const replies = Promise.allSettled(["/a", "/b", "/c", "/d", "/e"].map((path) => send(path)));
  await settled();
  expect(asked).toEqual(["/a"]);
  out[0]?.lose();
  await settled();
  expect(asked).toEqual(["/a", "/b"]);
  // Who refuses may be somebody on the way to the site.
  out[1]?.answer(503);
  await settled();
  expect(asked).toEqual(["/a", "/b", "/c"]);
  expect(note.leave).not.toHaveBeenCalled();
  out[2]?.answer();
  await settled();
  expect(asked).toEqual(["/a", "/b", "/c", "/d", "/e"]);
  expect(note.leave).toHaveBeenCalledOnce();
  out[3]?.answer();
  out[4]?.lose();
  const outcomes = (await replies).map((reply) =>
    reply.status === "fulfilled" ? reply.value.status : "lost",
  );
  expect(outcomes).toEqual(["lost", 503, 200, 200, "lost"]);
});

test("later starts wait for nothing", async () => {
  const { send, asked } = startPhone(true);
  void send("/a");
  void send("/b");
  await settled();
  expect(asked).toEqual(["/a", "/b"]);
});
