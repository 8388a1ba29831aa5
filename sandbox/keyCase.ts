type Json = unknown;

const mapKeys = (value: Json, rename: (key: string) => string): Json => {
  if (Array.isArray(value)) return value.map((item) => mapKeys(item, rename));
  if (value === null || typeof value !== 'object' || Buffer.isBuffer(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [rename(key), mapKeys(item, rename)]));
};

/** The form of every answer: "cachedKey" becomes "cached_key", at every depth. */
export const toSnakeCase = (value: Json) =>
  mapKeys(value, (key) =>
    key
      .replace(/([a-z0-9])([A-Z])/g, '$1_$2')
      .replace(/([A-Z])([A-Z][a-z])/g, '$1_$2')
      .toLowerCase(),
  );

/** Calls may name their fields in either case; the service reads them in this one. */
export const toCamelCase = (value: Json) =>
  mapKeys(value, (key) => key.replace(/(?<=.)_+([a-zA-Z0-9])/g, (_, next: string) => next.toUpperCase()));
