import { Hono } from "hono";
import { dayInSingapore } from "../../src/market/clock/siteDay";
import { siteNow } from "../market/clock";
import type { Site } from "../site";
import { TOPICS } from "./topics";

const DAY_MS = 86_400_000;

/** The daily batch of predicted events, at "/api/predict". */
export function predictRoutes(site: Site): Hono {
  const app = new Hono();
  app.get("/", (c) => {
    const { daysOld, isEmpty } = site.scenario.predictions;
    const dayIn = (days: number) => dayInSingapore(siteNow(site) + (days - daysOld) * DAY_MS);
    const batchDate = dayIn(0);
    const year = batchDate.slice(0, 4);
    const sinceMonday = (new Date(batchDate).getUTCDay() + 6) % 7;
    const windows = [
      { key: "tomorrow", labelEn: "Tomorrow", labelZh: "明天", from: dayIn(1), to: dayIn(1) },
      {
        key: "this_week",
        labelEn: "This week",
        labelZh: "本周",
        from: dayIn(-sinceMonday),
        to: dayIn(6 - sinceMonday),
      },
      {
        key: "this_year",
        labelEn: "This year",
        labelZh: "今年",
        from: `${year}-01-01`,
        to: `${year}-12-31`,
      },
    ] as const;
    return c.json({
      ok: true,
      batchDate,
      generatedAt: `${batchDate}T00:00:00+08:00`,
      buckets: windows.map(({ from, to, ...bucket }) => ({
        ...bucket,
        windowStart: from,
        windowEnd: to,
        topics: isEmpty ? [] : TOPICS[bucket.key].map((topic) => ({ ...topic, eventDate: to })),
      })),
    });
  });
  return app;
}
