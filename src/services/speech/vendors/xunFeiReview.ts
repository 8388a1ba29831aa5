import { AppConfig } from '#/common/AppConfig';
import { base64ToText, bytesToBase64 } from '#/common/utils/base64';
import { parseXml, type XmlElement } from '#/platform/xml';
import { AzureEnums } from '../speechEnums';
import type { PhoneResult, RecognitionResult, SpeechReference, WordResult } from '../types';
import { converse } from './converse';
import { evaluationOf, findWrongWords, wordOf } from './evaluation';
import { outOfOrder } from './exchange';
import { listSyllables } from './spokenReference';
import { readPieces, refusal, signAddress } from './xunFei';

const { None, Omission, Insertion, Mispronunciation } = AzureEnums.WordErrorType;
/** What can be wrong, by the service's `dp_message`. */
const ERROR_TYPES: Record<string, WordResult['errorType']> = {
  16: Omission,
  32: Insertion,
  64: Insertion, // said again
  128: Mispronunciation,
};

/** Reasons to reject a reading (`except_info`): nobody was heard, or too little to tell. */
const UNHEARD = ['28673', '28675', '28680', '28689', '28690'];

/** The characters on a line, and their syllables on the next one. */
export function handleTextForXunFei(reference: SpeechReference): string {
  const spoken = listSyllables(reference, '5');
  if (spoken.length === 0) return reference.text;
  const characters = spoken.map(([character]) => character).join('');
  return `<customizer: interphonic>\n${characters}\n${spoken.map(([, syllable]) => syllable).join('|')}`;
}

const find = (element: XmlElement | undefined, name: string) =>
  element?.children.find((child) => child.name === name);
const all = (element: XmlElement, name: string) => element.children.filter((child) => child.name === name);

/** Silence between the words counts as syllables too. */
const spokenSyllables = (word: XmlElement) =>
  all(word, 'syll').filter(({ attributes }) => attributes.rec_node_type === 'paper');

const isWordRight = (word: XmlElement) =>
  spokenSyllables(word).every(({ attributes }) => Number(attributes.dp_message) === 0);

function describePhone({ attributes }: XmlElement): PhoneResult {
  const { content = '', is_yun = '', dp_message = '', perr_msg = '', mono_tone = '' } = attributes;
  return {
    content,
    isYun: is_yun,
    dpMessage: dp_message,
    pErrMsg: perr_msg,
    flag: dp_message === '0' && perr_msg === '0',
    monoTone: is_yun === '1' ? mono_tone : '',
  };
}

function describeWord(word: XmlElement): WordResult {
  const { symbol = '', content = '' } = word.attributes;
  const paper = spokenSyllables(word);
  const syllables = paper.flatMap((syllable) => all(syllable, 'phone')).map(describePhone);
  const initial = syllables.findLast(({ isYun }) => isYun === '0')?.content;
  const isSplit = initial && symbol.includes(initial) && syllables.some(({ isYun }) => isYun === '1');
  return wordOf(content, {
    errorType: ERROR_TYPES[Number(paper[0]?.attributes.dp_message)] ?? None,
    phonemes: symbol,
    syllables,
    splitPinYinYun: {
      wordPinYin: symbol,
      mPinyin: isSplit ? initial : '',
      yunPinyin: isSplit ? symbol.replace(initial, '') : '',
    },
  });
}

export function handleXunfeiResult(reference: string, xml: string): RecognitionResult {
  const root = parseXml(xml).find(({ name }) => name === 'xml_result');
  const reading = find(find(find(root, 'read_sentence'), 'rec_paper'), 'read_sentence');
  if (!root || !reading) throw outOfOrder();
  const { attributes } = reading;
  const isRejected = attributes.is_rejected?.toLowerCase() === 'true';
  // A rejected reading for which there is a reason has no scores.
  const hasScores = !isRejected || !attributes.except_info;
  const score = (name: string) => (hasScores ? Number(attributes[name]) : 0);

  const sentence = find(reading, 'sentence');
  const hasDetails = AppConfig.SPEECH_RECOGNIZE_XUN_FEI_RESULT_TYPE === 1;
  const elements = sentence && hasDetails ? all(sentence, 'word') : [];
  const words = elements.map(describeWord);
  const right = elements.map(isWordRight);
  const total = score('total_score');
  return evaluationOf(reference, words, {
    passed: !isRejected && total > 70 && right.every(Boolean),
    is_rejected: isRejected,
    accuracyScore: total,
    totalScore: total,
    pronScore: score('phone_score'),
    fluencyScore: score('fluency_score'),
    completionScore: score('integrity_score'),
    toneScore: score('tone_score'),
    resultWordArray: (attributes.content ?? '').split(''),
    notPassedWordIndexDic: findWrongWords(words, (_, place) => right[place] === true),
    passedWordCount: hasScores ? right.filter(Boolean).length : 0,
    rawResult: isRejected && UNHEARD.includes(attributes.except_info ?? '') ? '' : root.toText(),
  });
}

type Answer = { code: number; data?: { status: number; data: string | null } };

export async function reviewWithXunFei(path: string, reference: SpeechReference): Promise<RecognitionResult> {
  const {
    SPEECH_RECOGNIZE_XUN_FEI_ID: app_id,
    SPEECH_RECOGNIZE_XUN_FEI_KEY: apiKey,
    SPEECH_RECOGNIZE_XUN_FEI_SECRET: apiSecret,
    SPEECH_RECOGNIZE_XUN_FEI_RESULT_TYPE: details,
  } = AppConfig;
  const begin = {
    common: { app_id },
    business: {
      cmd: 'ssb',
      sub: 'ise',
      ent: 'cn_vip',
      category: 'read_sentence',
      aue: 'raw',
      auf: 'audio/L16;rate=16000',
      tte: 'utf-8',
      rstcd: 'utf8',
      ttp_skip: true,
      text: `\uFEFF${handleTextForXunFei(reference)}`,
      ...(details === 1 && { extra_ability: 'syll_phone_err_msg', ise_unite: '1', rst: 'entirety' }),
    },
    data: { status: 0, data: '' },
  };
  const pieces = await readPieces(path, 8000);
  const speech = pieces.map((piece, place) => {
    const isLast = place === pieces.length - 1;
    return {
      business: { cmd: 'auw', aue: 'raw', aus: isLast ? 4 : place === 0 ? 1 : 2 },
      data: { status: isLast ? 2 : 1, data: bytesToBase64(piece), data_type: 1, encoding: 'raw' },
    };
  });
  const answers = await converse<Answer>(
    signAddress('ise-api.xfyun.cn', '/v2/open-ise', apiKey, apiSecret),
    [begin, ...speech].map((message) => JSON.stringify(message)),
    ({ code, data }) => code !== 0 || data?.status === 2,
  );
  const last = answers.at(-1);
  if (last?.code !== 0 || !last.data?.data) throw refusal(last?.code);
  return handleXunfeiResult(reference.text, base64ToText(last.data.data));
}
