export type Locale = {
  /** Language codes such as "zh", the preferred one first. */
  languages(): string[];
  /** The two-letter code of the device's region, such as "CN". */
  country(): string | null;
  /** Says in which language the app speaks, for screen readers and the choice of fonts. A phone knows its own. */
  declare(language: string): void;
  /** For the `ref` of a box or text: what it holds is Chinese, in simplified characters, whatever the app speaks. */
  inChinese(element: object | null): void;
  /** What such a text needs on an iPhone, else it has the forms of the first language there that writes characters. */
  chineseFont: { fontFamily: string } | undefined;
};
