import { AppConfig } from '#/common/AppConfig';
import { textToBase64 } from '#/common/utils/base64';
import { toFileBody } from '#/platform/formData';
import { t } from '#/translations';
import { SpeechFailure } from '../SpeechFailure';
import { AzureEnums, i18nKey } from '../speechEnums';
import type { SpeechServiceToken } from '../speechTokens';
import type { RecognitionResult, SpeechReference, WordResult } from '../types';
import { evaluationOf, findWrongWords, wordOf } from './evaluation';
import { ask } from './exchange';

type AzureWord = {
  Word: string;
  PronScore?: number;
  AccuracyScore?: number;
  ErrorType?: WordResult['errorType'];
  Phonemes?: string;
};

type AzureAnswer = {
  RecognitionStatus?: string;
  DisplayText?: string;
  NBest?: {
    Lexical?: string;
    PronScore?: number;
    AccuracyScore?: number;
    FluencyScore?: number;
    /** The service's own name for the next field. */
    CompletenessScore?: number;
    CompletionScore?: number;
    ErrorType?: string;
    Words?: AzureWord[];
  }[];
};

const { Success, NoMatch, InitialSilenceTimeout, BabbleTimeout } = AzureEnums.RecognitionStatus;
const { None } = AzureEnums.WordErrorType;

const send = async (path: string, key: string, headers: Record<string, string> = {}, patience?: number) =>
  ask<AzureAnswer>(
    `https://${AppConfig.SPEECH_AZURE_REGION}.stt.speech.microsoft.com/speech/recognition/conversation/cognitiveservices/v1?language=zh-CN&format=detailed`,
    {
      'Ocp-Apim-Subscription-Key': key,
      'Content-Type': 'audio/wav; codecs=audio/pcm; samplerate=16000',
      ...headers,
    },
    await toFileBody(path),
    patience,
  );

const REASONS: Record<string, string> = {
  [InitialSilenceTimeout]: 'PleaseSpeak',
  [BabbleTimeout]: 'PleaseSpeak',
  [NoMatch]: 'NotChinese',
};
const refusal = ({ RecognitionStatus = '' }: AzureAnswer) =>
  new SpeechFailure(t(`${i18nKey}:${REASONS[RecognitionStatus] ?? 'ServerError'}`));

export async function hearWithAzure(path: string, _: SpeechServiceToken, patience?: number): Promise<string> {
  const answer = await send(path, AppConfig.SPEECH_RECOGNIZE_AZURE_IAT_SUBSCRIBE_KEY, {}, patience);
  if (answer.RecognitionStatus !== Success) throw refusal(answer);
  // Words as they were said; the other text has digits for them.
  return (answer.NBest?.[0]?.Lexical ?? answer.DisplayText ?? '').replaceAll(' ', '');
}

export function handleAzureResult(reference: string, answer: AzureAnswer): RecognitionResult {
  const best = answer.NBest?.[0];
  if (answer.RecognitionStatus !== Success || !best) throw refusal(answer);
  const { AccuracyScore = 0, PronScore, FluencyScore, CompletenessScore, CompletionScore, ErrorType } = best;
  const words = (best.Words ?? []).map((word) =>
    wordOf(word.Word, {
      pronScore: word.PronScore ?? 0,
      accuracyScore: word.AccuracyScore ?? 0,
      errorType: word.ErrorType ?? None,
      phonemes: word.Phonemes ?? '',
    }),
  );
  const isRight = ({ errorType }: WordResult) => errorType === None;
  return evaluationOf(reference, words, {
    passed: AccuracyScore > 80 && words.every(isRight),
    accuracyScore: AccuracyScore,
    pronScore: PronScore ?? 0,
    fluencyScore: FluencyScore ?? 0,
    completionScore: CompletionScore ?? CompletenessScore ?? 0,
    errorType: ErrorType,
    resultWordArray: (best.Lexical ?? '').split(' '),
    notPassedWordIndexDic: findWrongWords(words, isRight),
    passedWordCount: words.filter(isRight).length,
    rawResult: answer,
  });
}

/** Judges up to 30 seconds. */
export async function reviewWithAzure(path: string, { text }: SpeechReference): Promise<RecognitionResult> {
  const wish = {
    ReferenceText: text,
    GradingSystem: 'HundredMark',
    Granularity: 'Phoneme',
    Dimension: 'Comprehensive',
    EnableMiscue: true,
  };
  const headers = { 'Pronunciation-Assessment': textToBase64(JSON.stringify(wish)) };
  return handleAzureResult(text, await send(path, AppConfig.SPEECH_RECOGNIZE_AZURE_SUBSCRIBE_KEY, headers));
}
