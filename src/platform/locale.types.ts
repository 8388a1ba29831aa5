export type Locale = {
  /** Language codes such as "zh", the preferred one first. */
  languages(): string[];
  /** The two-letter code of the device's region, such as "CN". */
  country(): string | null;
};
