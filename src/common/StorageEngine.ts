import { keyValueStore } from '#/platform/keyValueStore';
import { Logger } from './Logger';

const report = (operation: string, key: string) =>
  Logger.groupMessage(`${operation} ${key} ${new Date().toISOString().slice(11, 23)}`);

/** One JSON document under one key of the device's store. */
export const StorageEngine = (key: string) => ({
  /** The stored value; an empty record when there is none. Fails on a text that isn't JSON. */
  async load<T = Record<string, unknown>>(): Promise<T> {
    report('load', key);
    const text = await keyValueStore.getItem(key);
    return ((text && JSON.parse(text)) || {}) as T;
  },
  async save(value: unknown): Promise<void> {
    report('save', key);
    await keyValueStore.setItem(key, JSON.stringify(value));
  },
  async delete(): Promise<void> {
    report('delete', key);
    await keyValueStore.removeItem(key);
  },
});
