export const HOUR_MS = 3_600_000;
export const DAY_MS = 24 * HOUR_MS;

interface Quota {
  /** What is counted. */
  name: string;
  limit: number;
  windowMs: number;
}

/** Counts what may happen only so often. */
export class Quotas {
  private readonly times = new Map<string, number[]>();

  hasRoom({ name, limit, windowMs }: Quota): boolean {
    const since = Date.now() - windowMs;
    return this.timesOf(name).filter((time) => time > since).length < limit;
  }

  /** Whether every quota has room for one more, which then counts. */
  take(...quotas: Quota[]): boolean {
    if (!quotas.every((quota) => this.hasRoom(quota))) return false;
    for (const name of new Set(quotas.map((quota) => quota.name))) {
      this.times.set(name, [...this.timesOf(name), Date.now()]);
    }
    return true;
  }

  private timesOf(name: string): number[] {
    return this.times.get(name) ?? [];
  }
}
