export function isNullOrUndefined(value: unknown): value is null | undefined {
  return value === null || value === undefined;
}

/** Whether a text, list or record holds nothing. Numbers and flags hold nothing either. */
export function isNullOrEmpty(value: unknown): boolean {
  if (typeof value === 'string' || Array.isArray(value)) return value.length === 0;
  if (value instanceof Map || value instanceof Set) return value.size === 0;
  return Object.keys(value ?? {}).length === 0;
}

/** Whether a value, or the text of a field, is a number as a whole. */
export function isNumeric(value: unknown): boolean {
  return !Number.isNaN(Number.parseFloat(String(value))) && Number.isFinite(Number(value));
}

/** Compares records and lists by what they hold. */
export function isDeepEqual(first: unknown, second: unknown): boolean {
  if (Object.is(first, second)) return true;
  if (!isObject(first) || !isObject(second) || Array.isArray(first) !== Array.isArray(second)) return false;
  const keys = Object.keys(first);
  return (
    keys.length === Object.keys(second).length &&
    keys.every((key) => key in second && isDeepEqual(first[key], second[key]))
  );
}

function isObject(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}

/** Whether a value that came from outside has fields; a list has none. */
export function isRecord(value: unknown): value is Record<string, unknown> {
  return isObject(value) && !Array.isArray(value);
}

const CONTROL_CHARACTERS = /(?![\n\r])\p{Cc}|\u00a0/gu;

/** Copies an answer without the invisible characters that the service can't store; line breaks stay. */
export function removeSepcialUnicode<Value>(value: Value): Value {
  return clean(value) as Value;
}

function clean(value: unknown): unknown {
  if (typeof value === 'string') return value.replace(CONTROL_CHARACTERS, '');
  if (Array.isArray(value)) return value.map(clean);
  if (isRecord(value))
    return Object.fromEntries(Object.entries(value).map(([key, member]) => [key, clean(member)]));
  return value;
}

/** A number of a date or time: 7 is "07". */
export const twoDigits = (value: number) => String(value).padStart(2, '0');
