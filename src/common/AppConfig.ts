import app from '../../app.json';

/** The newest version of the app for one system, as the service announces it. */
type LatestApp = { LATEST_VERSION: string; DOWNLOAD_LINK: string };

// Expo puts the value in the place of each `process.env.EXPO_PUBLIC_…`, where that is written out in full.

/** In a browser the app may be served by the service itself. */
const service = process.env.EXPO_PUBLIC_SERVICE || (globalThis.location?.origin ?? '');

/** Without the empty address between two blanks, or in a setting that is left empty. */
const addresses = (setting = '') => setting.split(' ').filter(Boolean);

const defaults = {
  APP_SERVICE_BASE: service,
  FILE_SERVER: undefined as string | undefined,
  /** The addresses of the real school. With any other the about screen calls the app a testing one. */
  PRODUCTION_SERVICES: addresses(process.env.EXPO_PUBLIC_PRODUCTION_SERVICES),
  PROXY_SERVICE_BASE: process.env.EXPO_PUBLIC_SPEECH_PROXY ?? '',
  /** The product's web site as the service names it; `siteLink` knows what holds until then. */
  SITE_BASE: null as string | null,
  DEFAULT_SITE_BASE: process.env.EXPO_PUBLIC_SITE || service,
  NODE_SERVICE_BASE: process.env.EXPO_PUBLIC_NODE_SERVICE || service.replace(/^http/, 'ws'),

  APP_CLIENT_ID: process.env.EXPO_PUBLIC_CLIENT_ID ?? '',
  APP_CLIENT_SECRET: process.env.EXPO_PUBLIC_CLIENT_SECRET ?? '',
  APP_CLIENT_VERSION: app.expo.version,
  /** Android counts its builds alike. */
  APP_CLIENT_BUILD: app.expo.ios.buildNumber,
  /** What the about screen calls the product. */
  APP_NAME: 'Kelo',
  /** The account that opens the administrator's console. */
  ADMIN_USER_ID: process.env.EXPO_PUBLIC_ADMIN_USER_ID || undefined,

  SESSION_STORAGE_KEY: 'SESSION_STORAGE_KEY',
  STORAGE_KEY: 'STORAGE_KEY',
  LANGUAGE_SETTING: 'LANGUAGE_SETTING',

  GOOGLE_WEB_CLIENT_ID: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ?? '',
  GOOGLE_IOS_CLIENT_ID: process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID ?? '',
  WECHAT_APP_ID: process.env.EXPO_PUBLIC_WECHAT_APP_ID ?? '',
  WECHAT_UNIVERSAL_LINK: process.env.EXPO_PUBLIC_WECHAT_UNIVERSAL_LINK ?? '',
  IOS_APP_ID: app.expo.ios.bundleIdentifier,
  ONESIGNAL_APP_ID: process.env.EXPO_PUBLIC_ONESIGNAL_APP_ID ?? '',
  AGORA_APP_ID: undefined as string | undefined,
  ANDROID_APP_DOWNLOAD_LINK: process.env.EXPO_PUBLIC_ANDROID_DOWNLOAD_LINK ?? '',
  IOS_APP_DOWNLOAD_LINK: process.env.EXPO_PUBLIC_IOS_DOWNLOAD_LINK ?? '',
  /** Up to three addresses that answer in which country they are asked, for when the service doesn't say. */
  REGION_SERVICES: addresses(process.env.EXPO_PUBLIC_REGION_SERVICES),
  APP_SHARE_ROOM: undefined as string | undefined,
  /** All rooms are on this server, reached by "ws://" or "wss://". */
  ROOM_SERVER_URL: process.env.EXPO_PUBLIC_ROOM_SERVER ?? '',
  /** Goes into the digests of room passwords, here and on the room server. */
  ROOM_PASSWORD_SALT: process.env.EXPO_PUBLIC_ROOM_PASSWORD_SALT ?? '',

  /** 0 XunFei ASR, 1 XunFei IAT, 2 Alibaba Cloud, 3 Alibaba Cloud international, 4 Azure. */
  SPEECH_RECOGNIZE_SERVICE_TYPE: 3,
  /** 0 Azure, 1 XunFei, 2 SingSound; 7 evaluates with the text that was recognised. */
  SPEECH_RECOGNIZE_SERVICE_REVIEW_TYPE: 7,
  SPEECH_RECOGNIZE_AUTO_CHOOSE_SERVICE: '',
  SPEECH_RECOGNIZE_USE_PROXY_SERVER: undefined as number | undefined,
  SPEECH_RECOGNIZE_SING_SOUND_RESULT_TYPE: 0,
  SPEECH_RECOGNIZE_XUN_FEI_RESULT_TYPE: 0,
  SPEECH_RECOGNIZE_AZURE_SUBSCRIBE_KEY: '',
  SPEECH_RECOGNIZE_XUN_FEI_ID: '',
  SPEECH_RECOGNIZE_XUN_FEI_SECRET: '',
  SPEECH_RECOGNIZE_XUN_FEI_KEY: '',
  SPEECH_RECOGNIZE_SING_SOUND_APP_ID: '',
  SPEECH_RECOGNIZE_XUN_FEI_ASR_ID: '',
  SPEECH_RECOGNIZE_XUN_FEI_ASR_KEY: '',
  SPEECH_RECOGNIZE_XUN_FEI_IAT_ID: '',
  SPEECH_RECOGNIZE_XUN_FEI_IAT_SECRET: '',
  SPEECH_RECOGNIZE_XUN_FEI_IAT_KEY: '',
  SPEECH_RECOGNIZE_ALI_YUN_IAT_APP_KEY: '',
  SPEECH_RECOGNIZE_ALI_YUN_INT_IAT_APP_KEY: '',
  SPEECH_RECOGNIZE_AZURE_IAT_SUBSCRIBE_KEY: '',
  /** Where the keys of Azure were given out. */
  SPEECH_AZURE_REGION: 'southeastasia',

  /** The pass mark of spoken units, a fraction. */
  UNIT_PASSING_SCORE: 0.7,
  AUDIO_RATE_OF_ROBOT: 0.5,
  AUDIO_RATE_OF_USER: 0.5,
  /** The longest recording, in seconds. */
  MAX_AUDIO_RECORD_LIMIT: 55,
  READING_UNIT_MODE: undefined as number | undefined,
  PZK_TRIGGER_POPUP_MINUTES: undefined as number | undefined,

  ENABLE_OFFLINE: true,
  IS_APP_UNDER_REVIEW: false,
  LATEST_APPS: null as { IOS_APP?: LatestApp; ANDROID_APP?: LatestApp } | null,
  /** The last link that started the app and was acted on. */
  INITIAL_URL: '',
};

/**
 * The one record of settings. The service's start-up answer is merged into it, so read a value when you need it
 * and keep no copy.
 */
export const AppConfig = {
  ...defaults,
  updateAppConfig(values: Record<string, unknown>) {
    const { updateAppConfig: _, ...rest } = values;
    Object.assign(AppConfig, rest);
  },
};
