import { useTranslation } from 'react-i18next';

import type { en } from './en/tables';
import type { Translation } from './keys';

/** The texts of one table for a component, which is drawn again in another language. */
export const useTexts = <Name extends keyof typeof en>(table: Name) =>
  useTranslation(table) as unknown as Translation<Name>;
