import { AppConfig } from '#/common/AppConfig';

/** The settings that a crash report may carry. The record as a whole may not: the service puts secrets into it. */
const reported = [
  'APP_SERVICE_BASE',
  'FILE_SERVER',
  'PROXY_SERVICE_BASE',
  'SITE_BASE',
  'NODE_SERVICE_BASE',
  'APP_CLIENT_ID',
  'APP_CLIENT_VERSION',
  'APP_CLIENT_BUILD',
  'APP_NAME',
  'IOS_APP_ID',
  'ANDROID_APP_DOWNLOAD_LINK',
  'IOS_APP_DOWNLOAD_LINK',
  'APP_SHARE_ROOM',
  'SPEECH_RECOGNIZE_SERVICE_TYPE',
  'SPEECH_RECOGNIZE_SERVICE_REVIEW_TYPE',
  'SPEECH_RECOGNIZE_AUTO_CHOOSE_SERVICE',
  'SPEECH_RECOGNIZE_USE_PROXY_SERVER',
  'SPEECH_RECOGNIZE_SING_SOUND_RESULT_TYPE',
  'SPEECH_RECOGNIZE_XUN_FEI_RESULT_TYPE',
  'UNIT_PASSING_SCORE',
  'AUDIO_RATE_OF_ROBOT',
  'AUDIO_RATE_OF_USER',
  'MAX_AUDIO_RECORD_LIMIT',
  'READING_UNIT_MODE',
  'PZK_TRIGGER_POPUP_MINUTES',
  'ENABLE_OFFLINE',
  'IS_APP_UNDER_REVIEW',
  'LATEST_APPS',
] as const satisfies readonly (keyof typeof AppConfig)[];

/** The section of a crash report that tells with which settings the app ran. */
export const reportedConfig = () => ({
  APP_CONFIG: {
    APP_SERVICE_BASE: AppConfig.APP_SERVICE_BASE,
    CONFIG: JSON.stringify(AppConfig, [
      ...reported,
      'IOS_APP',
      'ANDROID_APP',
      'LATEST_VERSION',
      'DOWNLOAD_LINK',
    ]),
  },
});
