import { AppConfig } from '#/common/AppConfig';

/** How long a student may speak at a time. */
export const secondsToRecord = () => AppConfig.MAX_AUDIO_RECORD_LIMIT || 55;
