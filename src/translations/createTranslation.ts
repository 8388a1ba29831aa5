import { createInstance, type TOptions } from 'i18next';
import { initReactI18next } from 'react-i18next';

export type Table = Record<string, string>;
export type Values = Record<string, unknown>;

type Tables = Record<string, Table>;

/**
 * Makes the instance that answers for every text of the app. `resources`: language, then namespace, then table.
 * English has every namespace, and the others are read only when they are needed.
 */
export function createTranslation(resources: { en: Tables; [language: string]: Tables }, language: string) {
  const i18n = createInstance();
  const plain = i18n.t.bind(i18n) as (key: string, options: TOptions) => string;
  const namespaces = new Set(Object.keys(resources.en));
  // Keys are data, a server's message among them: only a known namespace before a colon counts as one, nothing
  // else in a key is read, and a key that no table holds comes back as it was written.
  const translate = (key: unknown, { ns, lng, lngs, ...values }: TOptions = {}): string => {
    const text = String(key ?? '');
    const colon = text.indexOf(':');
    const named = colon > 0 && namespaces.has(text.slice(0, colon));
    return plain(named ? text.slice(colon + 1) : text, {
      ns: named ? text.slice(0, colon) : ns,
      lng,
      lngs,
      replace: values,
      defaultValue: text,
      nest: false,
    } as TOptions);
  };
  i18n.t = translate as typeof i18n.t;
  void i18n.use(initReactI18next).init({
    resources,
    lng: language,
    fallbackLng: 'en',
    initAsync: false,
    defaultNS: false,
    keySeparator: false,
    nsSeparator: false,
    interpolation: { escapeValue: false },
    // A value that the caller hasn't got shows as nothing; braces that aren't the caller's belong to the text.
    missingInterpolationHandler: (_text, [placeholder, name], options) =>
      name.trim() in (options as TOptions).replace ? '' : placeholder,
    react: { useSuspense: false },
  });
  return i18n;
}
