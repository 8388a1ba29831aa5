/** A language's tables by namespace. Each runs when a text of it is first looked up, so the start doesn't grow with them. */
export function readOnUse<Tables extends Record<string, () => object>>(tables: Tables) {
  const getters = Object.entries(tables).map(([name, get]) => [name, { get, enumerable: true }]);
  return Object.defineProperties({}, Object.fromEntries(getters)) as {
    readonly [Name in keyof Tables]: ReturnType<Tables[Name]>;
  };
}
