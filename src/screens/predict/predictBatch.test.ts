import { expect, test } from "vitest";
import { readPredictBatch } from "./predictBatch";

const TOPIC = {
  id: "a",
  titleZh: "甲",
  titleEn: "",
  eventDate: "2027-02-29",
  directions: [null, {}, { labelEn: "Up" }, { labelEn: "Up", label: "大涨", prob: "9" }],
};

test("a batch is read around its malformed parts", () => {
  const batch = readPredictBatch({
    ok: true,
    batchDate: "2027-01-01",
    generatedAt: "never",
    buckets: [{ key: "tomorrow", topics: [TOPIC, { ...TOPIC, icon: "!" }, {}] }, {}, "tomorrow"],
  });
  expect(batch).toMatchObject({ batchDate: "2027-01-01", generatedAtMs: null });
  expect(batch?.buckets).toHaveLength(1);
  expect(batch?.buckets[0]?.topics).toHaveLength(1);
  expect(batch?.buckets[0]?.topics[0]).toMatchObject({
    icon: "",
    title: { en: "甲", "zh-CN": "甲" },
    eventDate: null,
    directions: [{ label: { en: "Up", "zh-CN": "" } }, { prob: null, longPkg: [] }],
  });
});

test.each([{ ok: false, buckets: [] }, { ok: true }, { ok: true, buckets: {} }, null])(
  "%j is no batch",
  (reply) => expect(readPredictBatch(reply)).toBeNull(),
);

test("its time comes as a number or as text", () => {
  const madeAt = (generatedAt: unknown) =>
    readPredictBatch({ ok: true, buckets: [], generatedAt })?.generatedAtMs;
  const midnight = Date.UTC(2026, 11, 31, 16);
  expect(madeAt(midnight)).toBe(midnight);
  expect(madeAt("2027-01-01T00:00:00+08:00")).toBe(midnight);
});
