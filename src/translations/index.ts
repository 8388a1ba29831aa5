import { AppConfig } from '#/common/AppConfig';
import { Logger } from '#/common/Logger';
import { StorageEngine } from '#/common/StorageEngine';
import { locale } from '#/platform/locale';
import { createTranslation, type Values } from './createTranslation';
import { en } from './en/tables';
import { th } from './th/tables';
import { zh } from './zh/tables';

function deviceLanguage() {
  try {
    return locale.languages()[0] || 'en';
  } catch {
    return 'en'; // a phone that doesn't tell is no reason not to start
  }
}

/** A language's tables run when a text of it is first looked up: a student reads one, and English where it is silent. */
const tables = {
  get en() {
    return en;
  },
  get th() {
    return th;
  },
  get zh() {
    return zh;
  },
};

export const i18n = createTranslation(tables, deviceLanguage());

locale.declare(i18n.language);
i18n.on('languageChanged', locale.declare);

/** For code outside components, which names the table itself: `t('shared.errors:TIMEOUT_ERROR')`. */
export const t = i18n.t as (key: string, values?: Values) => string;

const choice = () => StorageEngine(AppConfig.LANGUAGE_SETTING);

/** The language that the student chose earlier, if any. */
export async function readChosenLanguage(): Promise<string | undefined> {
  const stored = await choice().load<unknown>();
  return typeof stored === 'string' && stored ? stored : undefined;
}

/** The app speaks it from now on, also after a restart. */
export async function chooseLanguage(language: string) {
  await choice().save(language).catch(Logger.log);
  await i18n.changeLanguage(language);
}

/** It comes after the app's modules have loaded. */
async function restoreLanguage() {
  const chosen = await readChosenLanguage();
  if (chosen) await i18n.changeLanguage(chosen);
}

restoreLanguage().catch(() => {
  // An unreadable choice counts as none: the device's language stays.
});
