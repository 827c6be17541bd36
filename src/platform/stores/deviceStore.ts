import { Storage } from "expo-sqlite/kv-store";

/** The phone's key-value store. */
export interface DeviceStore {
  keys(): Promise<string[]>;
  read(keys: string[]): Promise<[key: string, text: string | null][]>;
  write(key: string, text: string): Promise<void>;
  remove(keys: string[]): Promise<void>;
}

export const deviceStore: DeviceStore = {
  keys: () => Storage.getAllKeys(),
  read: (keys) => Storage.multiGet(keys),
  write: (key, text) => Storage.setItem(key, text),
  remove: (keys) => Storage.multiRemove(keys),
};
