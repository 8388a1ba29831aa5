import type { Phone } from '../phone';

const { rows, later } = globalThis.phone as Phone;

export default {
  async getItem(key: string) {
    await later();
    return rows.get(key) ?? null;
  },
  async setItem(key: string, value: string) {
    await later();
    rows.set(key, value);
  },
  async removeItem(key: string) {
    await later();
    return rows.delete(key);
  },
};
