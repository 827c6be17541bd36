import type { Locale } from "../../messages/catalogs";
import {
  asList,
  asMilliseconds,
  asNumber,
  asRecord,
  asText,
  readEach,
} from "../../platform/fields";

/** A text in both languages, empty where there is none. */
export type Texts = Record<Locale, string>;

/** The site's predictions of a day. */
export interface PredictBatch {
  /** Days are like "2027-01-01"; null stands for a malformed one. */
  batchDate: string | null;
  generatedAtMs: number | null;
  buckets: PredictBucket[];
}

/** The events of a time window. */
export interface PredictBucket {
  key: string;
  label: Texts;
  windowStart: string | null;
  windowEnd: string | null;
  topics: PredictTopic[];
}

/** An event. */
export interface PredictTopic {
  id: string;
  icon: string;
  title: Texts;
  subtitle: Texts;
  headline: Texts;
  eventDate: string | null;
  directions: PredictDirection[];
}

/** One way in which an event may turn out. */
export interface PredictDirection {
  label: Texts;
  desc: Texts;
  /** In percent. */
  prob: number | null;
  longPkg: PredictBasketItem[];
  shortPkg: PredictBasketItem[];
}

export interface PredictBasketItem {
  symbol: string;
  weightPct: number | null;
  reason: Texts;
}

/** Reads the site's reply; null when it isn't a batch. */
export function readPredictBatch(value: unknown): PredictBatch | null {
  const batch = asRecord(value);
  if (batch?.ok !== true || !asList(batch.buckets)) return null;
  const { generatedAt } = batch;
  return {
    batchDate: asDay(batch.batchDate),
    generatedAtMs: asMilliseconds(
      typeof generatedAt === "string" ? Date.parse(generatedAt) : generatedAt,
    ),
    buckets: readDistinct(batch.buckets, readBucket, ({ key }) => key),
  };
}

function readBucket(value: unknown): PredictBucket | null {
  const bucket = asRecord(value);
  const key = asText(bucket?.key);
  if (!bucket || key === null) return null;
  return {
    key,
    label: texts(bucket.labelZh, bucket.labelEn),
    windowStart: asDay(bucket.windowStart),
    windowEnd: asDay(bucket.windowEnd),
    topics: readDistinct(bucket.topics, readTopic, ({ id }) => id),
  };
}

function readTopic(value: unknown): PredictTopic | null {
  const topic = asRecord(value);
  const id = asText(topic?.id);
  if (!topic || id === null) return null;
  return {
    id,
    icon: asText(topic.icon) ?? "",
    title: texts(topic.titleZh, topic.titleEn),
    subtitle: texts(topic.subtitleZh, topic.subtitleEn),
    headline: texts(topic.headlineZh, topic.headlineEn),
    eventDate: asDay(topic.eventDate),
    directions: readEach(topic.directions, readDirection),
  };
}

function readDirection(value: unknown): PredictDirection | null {
  const direction = asRecord(value);
  const label = texts(direction?.label, direction?.labelEn);
  if (!direction || label.en === "") return null;
  return {
    label,
    desc: texts(direction.desc, direction.descEn),
    prob: asNumber(direction.prob),
    longPkg: readDistinct(direction.longPkg, readItem, ({ symbol }) => symbol),
    shortPkg: readDistinct(direction.shortPkg, readItem, ({ symbol }) => symbol),
  };
}

function readItem(value: unknown): PredictBasketItem | null {
  const item = asRecord(value);
  const symbol = asText(item?.symbol);
  if (!item || symbol === null) return null;
  return { symbol, weightPct: asNumber(item.weightPct), reason: texts(item.reason, item.reasonEn) };
}

/** The Chinese text is the primary one. */
function texts(zh: unknown, en: unknown): Texts {
  const primary = asText(zh) ?? "";
  return { en: asText(en) || primary, "zh-CN": primary };
}

/** A day of the calendar. */
function asDay(value: unknown): string | null {
  const ms = asMilliseconds(Date.parse(`${value}`));
  return ms !== null && new Date(ms).toISOString().slice(0, 10) === value ? value : null;
}

/** A list's entries, without any that passes for an earlier one. */
function readDistinct<T>(
  value: unknown,
  read: (entry: unknown) => T | null,
  idOf: (entry: T) => string,
): T[] {
  const entries = new Map<string, T>();
  for (const entry of readEach(value, read)) {
    if (!entries.has(idOf(entry))) entries.set(idOf(entry), entry);
  }
  return [...entries.values()];
}
