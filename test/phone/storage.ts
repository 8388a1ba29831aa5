import { later } from './native';

/** What the phone keeps safe between two starts of the app. */
export const secrets = new Map<string, string>();

export const ExpoSecureStore = {
  AFTER_FIRST_UNLOCK: 0,
  async setValueWithKeyAsync(value: string, key: string) {
    await later();
    secrets.set(key, value);
  },
  async getValueWithKeyAsync(key: string) {
    await later();
    return secrets.get(key) ?? null;
  },
  async deleteValueWithKeyAsync(key: string) {
    await later();
    secrets.delete(key);
  },
};
