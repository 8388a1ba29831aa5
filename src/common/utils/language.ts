import { i18n } from '#/translations';
import { isNumeric } from './values';

/** A text of unit data in several languages, by language code. */
export type TextsByLanguage = Record<string, string | undefined>;

const chooseText = (texts: TextsByLanguage | null | undefined, language: string) =>
  texts?.[language] || texts?.en || '';

const currentLanguage = () => i18n.language || 'en';

/** The text in the language of the app. */
export function localizeString(texts: TextsByLanguage | null | undefined): string {
  return chooseText(texts, currentLanguage());
}

/** The translation of Chinese content: to somebody who uses the app in Chinese it shows the English text. */
export function translateChinese(texts: TextsByLanguage | null | undefined): string {
  const language = currentLanguage();
  return chooseText(texts, language === 'zh' ? 'en' : language);
}

export function getLocale(language: string | null | undefined): string {
  return language === 'zh' ? 'zh-CN' : 'en-US';
}

/** Hours east of UTC, such as 5.5. */
export function getTimeZone(): number {
  return (0 - new Date().getTimezoneOffset()) / 60;
}

/** The app has no separate form for China. */
export function isCNCulture(): boolean {
  return false;
}

const ENDINGS: Record<number, string> = { 1: 'st', 2: 'nd', 3: 'rd' };

/** In English "1st", "2nd", "11th"; other languages show the number itself. */
export function getNumberStr(value: number | string | null | undefined): number | string {
  if (value == null || !isNumeric(value) || Number(value) < 1) return '';
  if (currentLanguage() !== 'en') return value;
  const lastTwoDigits = Number(value) % 100;
  const isTeen = lastTwoDigits >= 11 && lastTwoDigits <= 13;
  return `${value}${(!isTeen && ENDINGS[lastTwoDigits % 10]) || 'th'}`;
}
