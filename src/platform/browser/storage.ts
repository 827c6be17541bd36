import type { DeviceStore } from "../deviceStore";

const DEVICE_PREFIX = "ls:";
const READ_TRIES = 4;
const RETRY_MS = 250;
const LATER_MS = 30_000;

/**
 * The storage map that the app reads while it draws. With a device store it is filled once at the
 * start and every change is written through; without one it lives as long as the app runs.
 */
export class PhoneStorage implements Storage {
  private readonly items = new Map<string, string>();
  private lastChange = Promise.resolve();
  /** Keys whose newest text the device gets with the next `flush`. */
  private readonly later = new Set<string>();
  private flushTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(private device: DeviceStore | null) {}

  get length(): number {
    return this.items.size;
  }

  key(index: number): string | null {
    return [...this.items.keys()][index] ?? null;
  }

  getItem(key: string): string | null {
    return this.items.get(key) ?? null;
  }

  setItem(key: string, value: string): void {
    const text = String(value);
    this.items.set(key, text);
    this.later.delete(key);
    this.toDevice((device) => device.write(DEVICE_PREFIX + key, text));
  }

  /** `setItem` for what changes all the time: the device gets only the newest text, in a while. */
  setItemLater(key: string, text: string): void {
    this.items.set(key, text);
    this.later.add(key);
    this.flushTimer ??= setTimeout(this.flush, LATER_MS);
  }

  readonly flush = (): void => {
    clearTimeout(this.flushTimer);
    this.flushTimer = undefined;
    for (const key of this.later) {
      const text = this.items.get(key);
      if (text !== undefined) this.setItem(key, text);
    }
    this.later.clear();
  };

  removeItem(key: string): void {
    this.items.delete(key);
    this.toDevice((device) => device.remove([DEVICE_PREFIX + key]));
  }

  clear(): void {
    const keys = [...this.items.keys()];
    this.items.clear();
    this.toDevice((device) => device.remove(keys.map((key) => DEVICE_PREFIX + key)));
  }

  /** Takes what the device holds; writes nothing back. */
  load(entries: Iterable<readonly [deviceKey: string, text: string | null]>): void {
    for (const [key, text] of entries) {
      if (key.startsWith(DEVICE_PREFIX) && text !== null) {
        this.items.set(key.slice(DEVICE_PREFIX.length), text);
      }
    }
  }

  async hydrate(): Promise<void> {
    const { device } = this;
    if (!device) return;
    for (let tries = 1; ; tries++) {
      try {
        const keys = (await device.keys()).filter((key) => key.startsWith(DEVICE_PREFIX));
        if (keys.length > 0) this.load(await device.read(keys));
        return;
      } catch (error) {
        if (tries === READ_TRIES) {
          // Defaults written now would replace records that are only unreadable for the moment.
          this.device = null;
          console.warn("storage read failed", error);
          return;
        }
        await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
      }
    }
  }

  /** One change after the other: the device's store reorders or refuses changes that overlap. */
  private toDevice(change: (device: DeviceStore) => Promise<void>): void {
    const { device } = this;
    if (!device) return;
    this.lastChange = this.lastChange
      .then(() => change(device))
      .catch((error) => console.warn("storage write failed", error));
  }
}

/** Fills the storage map from the device. A browser keeps its own map. */
export async function hydrateStorage(): Promise<void> {
  if (localStorage instanceof PhoneStorage) await localStorage.hydrate();
}
