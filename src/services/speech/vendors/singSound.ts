import { AppConfig } from '#/common/AppConfig';
import { uuid } from '#/platform/uuid';
import { FormBody } from '#/services/apiClient/FormBody';
import { buildUrl } from '#/services/apiClient/request';
import { AzureEnums } from '../speechEnums';
import type { SpeechServiceToken } from '../speechTokens';
import type { PhoneResult, RecognitionResult, SpeechReference } from '../types';
import { evaluationOf, wordOf } from './evaluation';
import { ask, outOfOrder } from './exchange';
import { listSyllables } from './spokenReference';

type Phone = { char: string; score: number };
/** A character: `char` is its syllable. */
type Detail = {
  char: string;
  chn_char: string;
  overall: number;
  score: number;
  pron: number;
  tone: string;
  tonescore: number;
  phone?: Phone[];
};
type SingSoundResult = {
  overall: number;
  pron: number;
  fluency: { overall: number };
  integrity: number;
  details?: Detail[];
};

const CORE = 'cn.sent.score';
const PASS = 60;
const { None, Mispronunciation } = AzureEnums.WordErrorType;

/** Each character with its syllable: 你(ni3)好(hao3). */
export const handleTextForSingSound = (reference: SpeechReference): string =>
  listSyllables(reference, '0')
    .map(([character, syllable]) => `${character}(${syllable})`)
    .join('') || reference.text;

function describeCharacter({ char, phone = [], ...detail }: Detail) {
  const isFinal = (each: Phone) => !char.startsWith(each.char);
  const syllables = phone.map((each): PhoneResult => {
    const isYun = isFinal(each);
    return {
      content: each.char,
      isYun: isYun ? '1' : '0',
      dpMessage: '',
      flag: each.score >= PASS && (!isYun || detail.tonescore >= PASS),
      monoTone: isYun ? detail.tone : '',
      pErrMsg: '',
      score: each.score,
    };
  });
  return wordOf(detail.chn_char, {
    pronScore: detail.pron,
    accuracyScore: detail.score,
    errorType: detail.score >= PASS ? None : Mispronunciation,
    phonemes: char,
    tone: detail.tone,
    syllables,
    splitPinYinYun: {
      wordPinYin: char,
      mPinyin: phone.findLast((each) => !isFinal(each))?.char ?? '',
      yunPinyin: phone.findLast(isFinal)?.char ?? '',
    },
  });
}

export function handleSingSoundResult(reference: string, result?: SingSoundResult): RecognitionResult {
  if (!result || Object.keys(result).length === 0) throw outOfOrder();
  const details = AppConfig.SPEECH_RECOGNIZE_SING_SOUND_RESULT_TYPE === 1 ? (result.details ?? []) : [];
  const passed = details.filter(({ overall }) => overall >= PASS);
  return evaluationOf(reference, details.map(describeCharacter), {
    passed: result.overall >= PASS && passed.length === details.length,
    accuracyScore: result.overall,
    pronScore: result.pron,
    fluencyScore: result.fluency.overall,
    completionScore: result.integrity,
    errorType: '',
    passedWordCount: passed.length,
    // Silence gets 0, as what has nothing of the text does: who said it better before isn't to lose that by a wrong tap.
    rawResult: result.overall === 0 ? '' : result,
  });
}

export async function reviewWithSingSound(
  path: string,
  reference: SpeechReference,
  { token, userId, signature, timestamp }: SpeechServiceToken,
): Promise<RecognitionResult> {
  const applicationId = AppConfig.SPEECH_RECOGNIZE_SING_SOUND_APP_ID;
  const [connect_id, request_id] = [uuid(), uuid()].map((id) => id.replaceAll('-', ''));
  const app = { applicationId, userId, timestamp, sig: signature, warrantId: token, connect_id };
  const form = new FormBody();
  const audio = { audioType: 'wav', sampleRate: 16_000, sampleBytes: 2, channel: 1 };
  const request = {
    coreType: CORE,
    refText: handleTextForSingSound(reference),
    rank: 100,
    // Initials and finals are judged, too.
    outputPhones: 2,
    request_id,
  };
  form.append(
    'text',
    JSON.stringify({
      connect: { cmd: 'connect', param: { app, sdk: { source: 7, version: 1, protocol: 2 } } },
      start: { cmd: 'start', param: { app, audio, request } },
    }),
  );
  form.append('audio', { uri: `file://${path}`, type: 'audio/wav', name: 'speech.wav' });
  const query = { appkey: applicationId, connect_id, request_id, warrant_id: token };
  const { result } = await ask<{ result?: SingSoundResult }>(
    buildUrl('https://api.cloud.ssapi.cn', CORE, query),
    { 'Request-Index': '0' },
    form,
  );
  return handleSingSoundResult(reference.text, result);
}
