import { AppConfig } from '#/common/AppConfig';
import { pinyin } from '#/platform/pinyin';
import { RegionDetector } from '#/services/region/RegionDetector';
import { handleCommonRecognitionResult } from './recognitionResult';
import { SpeechFailure } from './SpeechFailure';
import { recognizeServiceTypeEnum, reviewServiceTypeEnum } from './speechEnums';
import type { SpeechServiceToken, TokenName } from './speechTokens';
import type { RecognitionResult, SpeechReference } from './types';
import { hearWithAliYun } from './vendors/aliYun';
import { hearWithAzure, reviewWithAzure } from './vendors/azure';
import { lostLine } from './vendors/exchange';
import { reviewWithSingSound } from './vendors/singSound';
import { hearWithXunFeiAsr, hearWithXunFeiIat } from './vendors/xunFei';
import { reviewWithXunFei } from './vendors/xunFeiReview';

export type SpeechService = {
  /** The token that opens it. */
  token?: TokenName;
  judge(
    path: string,
    reference: SpeechReference,
    token: SpeechServiceToken,
    patience?: number,
  ): Promise<RecognitionResult>;
};

/** Of a service that only writes down what was said. The judging is done here. */
const writing = (
  hear: (path: string, token: SpeechServiceToken, patience?: number) => Promise<string>,
  token?: TokenName,
): SpeechService => ({
  token,
  judge: async (path, { text, syllables }, openWith, patience) => {
    const heard = await hear(path, openWith, patience);
    await pinyin.ready().catch(() => {
      throw lostLine();
    });
    const { shouldResolve, rejectMessage, result } = handleCommonRecognitionResult(heard, text, syllables);
    if (!shouldResolve) throw new SpeechFailure(rejectMessage);
    return result;
  },
});

const aliYunInt = writing(
  hearWithAliYun('nls-gateway-ap-southeast-1.aliyuncs.com', 'SPEECH_RECOGNIZE_ALI_YUN_INT_IAT_APP_KEY'),
  'aliYunIntToken',
);

/** One for each that the settings can name. */
type OfAll<Types extends Record<string, number>> = Record<Types[keyof Types], SpeechService>;

const { XunFeiASR, XunFeiIAT, AliYunIAT, AliYunIntIAT, AzureIAT } = recognizeServiceTypeEnum;
const RECOGNITION: Record<number, SpeechService> = {
  [XunFeiASR]: writing(hearWithXunFeiAsr),
  [XunFeiIAT]: writing(hearWithXunFeiIat),
  [AliYunIAT]: writing(
    hearWithAliYun('nls-gateway-cn-shanghai.aliyuncs.com', 'SPEECH_RECOGNIZE_ALI_YUN_IAT_APP_KEY'),
    'aliYunToken',
  ),
  [AliYunIntIAT]: aliYunInt,
  [AzureIAT]: writing(hearWithAzure),
} satisfies OfAll<typeof recognizeServiceTypeEnum>;
const REVIEW: Record<number, SpeechService> = {
  [reviewServiceTypeEnum.Azure]: { judge: reviewWithAzure },
  [reviewServiceTypeEnum.XunFei]: { judge: reviewWithXunFei },
  [reviewServiceTypeEnum.SingSound]: { token: 'singSoundToken', judge: reviewWithSingSound },
} satisfies OfAll<typeof reviewServiceTypeEnum>;

/** The service that the settings name, or the one that is near. */
function findRecognition(): number {
  const { SPEECH_RECOGNIZE_AUTO_CHOOSE_SERVICE: isAutomatic, SPEECH_RECOGNIZE_SERVICE_TYPE } = AppConfig;
  if (String(isAutomatic) !== '1') return SPEECH_RECOGNIZE_SERVICE_TYPE;
  return RegionDetector.getIsInChina() ? AliYunIAT : AliYunIntIAT;
}

export type ServiceWish = {
  /** How something was pronounced counts, not only what was said. */
  forReview?: boolean;
  /** One of `reviewServiceTypeEnum` or `recognizeServiceTypeEnum`; the settings choose unless given. */
  serviceType?: number;
};

export function findService({ forReview, serviceType }: ServiceWish): SpeechService {
  const review = forReview && REVIEW[serviceType ?? AppConfig.SPEECH_RECOGNIZE_SERVICE_REVIEW_TYPE];
  const recognition = (forReview ? undefined : serviceType) ?? findRecognition();
  // Where no service judges the pronunciation, what was said is judged.
  return review || RECOGNITION[recognition] || aliYunInt;
}
