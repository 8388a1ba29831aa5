/** For comparing typed texts: iPhones write ’ for a typed '. What is no text stays. */
export const plainApostrophes = <Value>(value: Value) =>
  (typeof value === 'string' ? value.replaceAll('’', "'") : value) as Value;
