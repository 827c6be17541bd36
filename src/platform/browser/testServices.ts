import type { DeviceStore } from "../stores/deviceStore";
import { installServices } from "./services";

/** A device store in memory. */
export function memoryDevice(entries: Record<string, string> = {}): DeviceStore {
  const items = new Map(Object.entries(entries));
  return {
    keys: async () => [...items.keys()],
    read: async (keys) => keys.map((key) => [key, items.get(key) ?? null]),
    write: async (key, text) => void items.set(key, text),
    remove: async (keys) => {
      for (const key of keys) items.delete(key);
    },
  };
}

const listeners: (() => void)[] = [];
let foreground = true;

/** Sends the app to the background or brings it back. */
export function setForeground(next: boolean): void {
  foreground = next;
  for (const listener of listeners) listener();
}

// The storage that newer versions of Node.js have isn't the phone's.
for (const name of ["localStorage", "sessionStorage"]) Reflect.deleteProperty(globalThis, name);

/** The disk under `localStorage`. */
export const testDevice = memoryDevice();

installServices({
  device: testDevice,
  isForeground: () => foreground,
  onForegroundChange: (listener) => listeners.push(listener),
  windowWidth: () => 390,
  getRandomValues: (bytes) => bytes,
  siteNote: { isThere: () => true, leave() {} },
});
