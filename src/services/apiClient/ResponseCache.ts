import { CacheWrapper } from './CacheWrapper';

const CAPACITY = 50_000;

/**
 * The answers of this run that the service has marked with a version key. An identity stands for a request of
 * one user in one language; two identities never share data, even when their version keys are equal.
 */
export class ResponseCache {
  private keyCache = new CacheWrapper<string>(CAPACITY);
  /** JSON texts, because callers write into what they receive: each gets a copy of its own. */
  private dataCache = new CacheWrapper<string>(CAPACITY);

  find(identity: string): { cachedKey: string | null; data?: unknown } {
    const cachedKey = this.keyCache.get(identity);
    if (cachedKey === undefined) return { cachedKey: null };
    const text = this.dataCache.get(dataKey(identity, cachedKey));
    return { cachedKey, data: text && JSON.parse(text) };
  }

  store(identity: string, cachedKey: string | undefined, data: unknown) {
    if (!cachedKey) return;
    this.keyCache.set(identity, cachedKey);
    if (data !== undefined) this.dataCache.set(dataKey(identity, cachedKey), JSON.stringify(data));
  }

  removeData(identity: string, cachedKey: string) {
    this.dataCache.remove(dataKey(identity, cachedKey));
  }

  clear() {
    this.keyCache.clear();
    this.dataCache.clear();
  }
}

const dataKey = (identity: string, cachedKey: string) => `${cachedKey}@${identity}`;
