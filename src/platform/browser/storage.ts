import { restartApp } from "../restart";
import type { DeviceStore } from "../stores/deviceStore";

const DEVICE_PREFIX = "ls:";
const READ_TRIES = 4;
const RETRY_MS = 250;
/** Between the tries that the app no longer waits for. */
const LATE_RETRY_MS = 1000;
const LATER_MS = 30_000;

/**
 * The storage map that the app reads while it draws. With a device store it is filled once at the
 * start and every change is written through; without one it lives as long as the app runs.
 */
export class PhoneStorage implements Storage {
  private readonly items = new Map<string, string>();
  /** Keys of which the device holds something else than the map. */
  private readonly unsaved = new Set<string>();
  private lastSave = Promise.resolve();
  private hydration: Promise<void> | undefined;
  /** Keys whose newest text the device gets with the next `flush`. */
  private readonly later = new Set<string>();
  private flushTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly device: DeviceStore | null) {}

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
    this.items.set(key, String(value));
    this.save([key]);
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
    this.save([...this.later]);
  };

  removeItem(key: string): void {
    this.items.delete(key);
    this.save([key]);
  }

  clear(): void {
    const keys = [...this.items.keys()];
    this.items.clear();
    this.save(keys);
  }

  /** Takes what the device holds; writes nothing back. */
  load(entries: Iterable<readonly [deviceKey: string, text: string | null]>): void {
    for (const [key, text] of entries) {
      if (key.startsWith(DEVICE_PREFIX) && text !== null) {
        this.items.set(key.slice(DEVICE_PREFIX.length), text);
      }
    }
  }

  /** Once: the phone draws the app anew when its font or its display changes, and the map is ahead by then. */
  hydrate(): Promise<void> {
    this.hydration ??= this.fill();
    return this.hydration;
  }

  private async fill(): Promise<void> {
    const { device } = this;
    if (!device) return;
    for (let tries = 1; !(await this.read(device)); tries++) {
      if (tries === READ_TRIES) {
        this.lastSave = this.readLate(device);
        return;
      }
      await pause(RETRY_MS);
    }
  }

  /** The app goes on with defaults, which must not replace the records that it couldn't read. */
  private async readLate(device: DeviceStore): Promise<void> {
    do await pause(LATE_RETRY_MS);
    while (!(await this.read(device)));
    restartApp();
  }

  /** Whether the device could be read. */
  private async read(device: DeviceStore): Promise<boolean> {
    try {
      const keys = (await device.keys()).filter((key) => key.startsWith(DEVICE_PREFIX));
      if (keys.length > 0) this.load(await device.read(keys));
      return true;
    } catch (error) {
      console.warn("storage read failed", error);
      return false;
    }
  }

  /** One save after the other: the device's store reorders or refuses changes that overlap. */
  private save(keys: string[]): void {
    const { device } = this;
    if (!device) return;
    for (const key of keys) {
      this.later.delete(key);
      this.unsaved.add(key);
    }
    this.lastSave = this.lastSave.then(() => this.saveTo(device));
  }

  /**
   * The app may end at any moment: a record that moves is written before its old key goes, and all that
   * is deleted goes at once.
   */
  private async saveTo(device: DeviceStore): Promise<void> {
    for (const key of [...this.unsaved]) {
      const text = this.items.get(key);
      if (text === undefined) continue;
      await this.attempt([key], () => device.write(DEVICE_PREFIX + key, text));
    }
    const gone = [...this.unsaved].filter((key) => !this.items.has(key));
    if (gone.length === 0) return;
    await this.attempt(gone, () => device.remove(gone.map((key) => DEVICE_PREFIX + key)));
  }

  /** What the device refuses is tried again with the next change. */
  private async attempt(keys: string[], change: () => Promise<void>): Promise<void> {
    for (const key of keys) this.unsaved.delete(key);
    try {
      await change();
    } catch (error) {
      for (const key of keys) this.unsaved.add(key);
      console.warn("storage write failed", error);
    }
  }
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Fills the storage map from the device. A browser keeps its own map, or refuses to have one. */
export async function hydrateStorage(): Promise<void> {
  try {
    if (localStorage instanceof PhoneStorage) await localStorage.hydrate();
  } catch {
    // The app goes on with its defaults.
  }
}
