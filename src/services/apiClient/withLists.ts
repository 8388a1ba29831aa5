import type { Callbacks } from '#/common/callbacks';

/**
 * The ways to the lists of an answer, such as `book.units`. A record that may be missing, and then means something by it,
 * has a question mark: `plan?.learnedDays`.
 */
type WayToList<Data> = Data extends readonly (infer Item)[]
  ? WayToList<Item>
  : Data extends object
    ? {
        [Name in keyof Data & string]-?:
          | (NonNullable<Data[Name]> extends readonly unknown[] ? Name : never)
          | `${Name}${[Data[Name]] extends [object] ? '' : '?'}.${WayToList<NonNullable<Data[Name]>>}`;
      }[keyof Data & string]
    : never;

function fill(value: unknown, [name, ...rest]: string[]): unknown {
  if (name === undefined) return value ?? [];
  if (Array.isArray(value)) return value.map((each) => fill(each, [name, ...rest]));
  const record = (value ?? {}) as Record<string, unknown>;
  const key = name.replace('?', '');
  const mayBeMissing = key !== name;
  return mayBeMissing && !record[key] ? record : { ...record, [key]: fill(record[key], rest) };
}

/**
 * For the callbacks of a call. Where there is nothing to list, the service may send null or nothing: the lists that are
 * named here arrive empty. Without a name the answer itself is a list.
 */
export const withLists = <Data>(
  [onSuccess, onFailure]: Callbacks<Data>,
  ...ways: WayToList<Data>[]
): Callbacks => {
  const names = ways.length > 0 ? ways.map((way) => way.split('.')) : [[]];
  return [(answer: unknown) => onSuccess(names.reduce(fill, answer) as Data), onFailure];
};
