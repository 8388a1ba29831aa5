/** Holds so many entries at most; the one that was used longest ago gives way. */
export class CacheWrapper<Value> {
  /** A map keeps the order in which its entries were put in. */
  private cache = new Map<string, Value>();

  constructor(private readonly capacity: number) {}

  get size() {
    return this.cache.size;
  }

  get(key: string): Value | undefined {
    const value = this.cache.get(key);
    if (value !== undefined) this.set(key, value);
    return value;
  }

  set(key: string, value: Value) {
    this.cache.delete(key);
    this.cache.set(key, value);
    if (this.cache.size > this.capacity) this.cache.delete(this.cache.keys().next().value as string);
  }

  remove(key: string) {
    this.cache.delete(key);
  }

  clear() {
    this.cache.clear();
  }
}
