import { t } from '#/translations';

/** Systems and browsers have words for it only, iPhones in their owner's language. The last ones are the unpacker's. */
const WORDS = /quota|\bfull\b|\b(no|enough|of) space\b|空间|failed to write extracted file/i;

/** Whether something failed since the device has no room left. */
export const isFull = (error: unknown) => WORDS.test(String(error));

/** The error as it is, unless it can be told better. */
export const inPlainWords = (error: unknown) =>
  isFull(error) ? new Error(t('shared.errors:DEVICE_FULL')) : error;
