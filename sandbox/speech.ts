import { randomBytes } from 'node:crypto';
import type { ServerResponse } from 'node:http';
import type { WebSocket } from 'ws';

import { HOMEWORKS } from './school/lessons';
import { readMedia } from './school/packages';
import { UNIT_FOLDER } from './school/text';
import { type Call, type Routes, record, type Subject, text } from './service';
import { webSocket } from './sockets';

const DAY = 24 * 60 * 60;
/** Of the recordings in the lessons, and of those that the app makes. */
const LESSON_BYTES_A_SECOND = 3000;
const BYTES_A_SECOND = 32_000;
const SLIP_EVERY = 5;
/** How all tokens begin. They stay good while the service is started anew, as those of an outside service do. */
const TOKEN = 'speech-';

type Spoken = { text: string; seconds: number };

const spoken = (text: string) => text.replace(/\P{L}/gu, '');

/** Every sentence of the lessons, with how long its recording lasts. */
const listSentences = (content: unknown): Spoken[] => {
  if (typeof content !== 'object' || content === null) return [];
  const { words, chars, audioPath } = record(content);
  if (!words || !Array.isArray(chars)) return Object.values(content).flatMap(listSentences);
  const sound = readMedia(text(audioPath).replace(`${UNIT_FOLDER}/`, ''));
  return sound ? [{ text: spoken(chars.join('')), seconds: sound.length / LESSON_BYTES_A_SECOND }] : [];
};
let sentences: Spoken[] | undefined;

const send = (response: ServerResponse, answer: unknown, status = 200) => {
  response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8' });
  response.end(JSON.stringify(answer));
};

/** One character of a reference that was judged. */
type Judged = { character: string; syllable: string; isRight: boolean };

/**
 * The outside services that recognise and judge speech. The app reaches them through the speech proxy, which this is;
 * each answers in its own form.
 */
export const speech = (() => {
  let told: string | undefined;
  let heard = 0;

  const issue = () => ({
    token: TOKEN + randomBytes(16).toString('hex'),
    expireTime: Math.floor(Date.now() / 1000) + DAY,
  });
  const issueSigned = () => ({
    ...issue(),
    userId: 'student',
    signature: randomBytes(20).toString('hex'),
    timestamp: text(Date.now()),
  });

  /** What is heard in so many bytes of speech. Whoever speaks makes a small slip now and then. */
  const listen = (bytes: number, reference?: string): string => {
    if (told !== undefined) return told;
    heard += 1;
    sentences ??= listSentences(HOMEWORKS);
    const distance = ({ seconds }: Spoken) => Math.abs(seconds - bytes / BYTES_A_SECOND);
    const nearest = sentences.reduce((best, each) => (distance(each) < distance(best) ? each : best));
    const said = reference ?? nearest.text;
    return heard % SLIP_EVERY === 0 ? said.slice(0, 1) + said.slice(2) : said;
  };

  const judge = (bytes: number, characters: Omit<Judged, 'isRight'>[]): Judged[] => {
    const said = listen(bytes, characters.map(({ character }) => character).join(''));
    return characters.map((each) => ({ ...each, isRight: said.includes(each.character) }));
  };
  const score = (judged: Judged[]) =>
    judged.length && (100 * judged.filter(({ isRight }) => isRight).length) / judged.length;

  const answerAliYun = (response: ServerResponse, { headers, sound }: Call) => {
    const isKnown = text(headers['x-nls-token']).startsWith(TOKEN);
    if (!isKnown || !sound) return send(response, { status: 40_000_001, message: 'Access denied.' }, 403);
    send(response, { status: 20_000_000, message: 'SUCCESS', result: listen(sound.length) });
  };

  const answerAzure = (response: ServerResponse, { headers, sound }: Call) => {
    const assessment = text(headers['pronunciation-assessment']);
    if (!sound) return send(response, { RecognitionStatus: 'Error' });
    if (!assessment) {
      const said = listen(sound.length);
      const status = said ? 'Success' : 'InitialSilenceTimeout';
      return send(response, { RecognitionStatus: status, DisplayText: said, NBest: [{ Lexical: said }] });
    }
    const { ReferenceText } = JSON.parse(Buffer.from(assessment, 'base64').toString());
    const characters = [...spoken(ReferenceText)].map((character) => ({ character, syllable: '' }));
    const judged = judge(sound.length, characters);
    const all = score(judged);
    const Words = judged.map(({ character, isRight }) => ({
      Word: character,
      AccuracyScore: isRight ? 95 : 30,
      ErrorType: isRight ? 'None' : 'Mispronunciation',
    }));
    const scores = { AccuracyScore: all, PronScore: all, FluencyScore: 90, CompletenessScore: 100 };
    send(response, { RecognitionStatus: 'Success', NBest: [{ Lexical: ReferenceText, ...scores, Words }] });
  };

  const answerSingSound = (response: ServerResponse, { fields, parts = [] }: Call) => {
    const sound = parts.find(({ name }) => name === 'audio')?.bytes.length ?? 0;
    const { start } = JSON.parse(text(fields.text));
    const characters = [...start.param.request.refText.matchAll(/(\p{L})\((\w*)\)/gu)];
    const judged = judge(
      sound,
      characters.map(([, character = '', syllable = '']) => ({ character, syllable })),
    );
    const overall = score(judged);
    const details = judged.map(({ character, syllable, isRight }) => {
      const points = isRight ? 90 : 30;
      const char = syllable.replace(/\d$/, '');
      const initial = /^(?:[zcs]h|[^aeiouv])?/.exec(char)?.[0] ?? '';
      const phone = [initial, char.slice(initial.length)].map((sound) => ({ char: sound, score: points }));
      const scores = { overall: points, score: points, pron: points, tonescore: points };
      return { char, chn_char: character, tone: syllable.slice(char.length), phone, ...scores };
    });
    const result = { overall, pron: overall, fluency: { overall: 90 }, integrity: 100, details };
    send(response, { result });
  };

  const routes: Routes = {
    '/web/app/refreshaliyuntoken': {
      isOpen: true,
      answer: () => ({ aliYunToken: issue(), aliYunIntToken: issue() }),
    },
    '/web/app/generatesingsoundtoken': { isOpen: true, answer: issueSigned },
    '/stream/v1/asr': { write: answerAliYun },
    '/speech/recognition/conversation/cognitiveservices/v1': { write: answerAzure },
    '/cn.sent.score': { write: answerSingSound },
  };

  /** Reads what comes in, piece by piece, until an answer can be given. */
  const xunFei = (answer: (message: Buffer, bytes: number) => { bytes: number; answer?: object }) =>
    webSocket((socket: WebSocket) => {
      let bytes = 0;
      socket.on('message', (data) => {
        const read = answer(data as Buffer, bytes);
        bytes += read.bytes;
        if (read.answer) socket.send(JSON.stringify(read.answer));
      });
    });
  const written = (said: string) => [...said].map((w) => ({ cw: [{ w }] }));

  const sockets = {
    '/v1/ws': xunFei((message, bytes) => {
      if (message.toString() !== '{"end": true}') return { bytes: message.length };
      const cn = { st: { type: '0', rt: [{ ws: written(listen(bytes)) }] } };
      return { bytes: 0, answer: { action: 'result', code: '0', data: JSON.stringify({ cn, ls: true }) } };
    }),
    '/v2/iat': xunFei((message, bytes) => {
      const { status, audio } = JSON.parse(message.toString()).data;
      if (status !== 2) return { bytes: Buffer.from(audio, 'base64').length };
      return { bytes: 0, answer: { code: 0, data: { status: 2, result: { ws: written(listen(bytes)) } } } };
    }),
    '/v2/open-ise': (...line: Parameters<ReturnType<typeof webSocket>>) => {
      let characters: Omit<Judged, 'isRight'>[] = [];
      xunFei((message, bytes) => {
        const { business, data } = JSON.parse(message.toString());
        if (business.text) {
          const [, all = business.text, syllables = ''] = business.text.split('\n');
          characters = [...spoken(all)].map((character, place) => ({
            character,
            syllable: syllables.split('|')[place] ?? '',
          }));
        }
        const more = Buffer.from(data.data, 'base64').length;
        if (data.status !== 2) return { bytes: more };
        const xml = describeReading(judge(bytes + more, characters), score);
        return { bytes: more, answer: { code: 0, data: { status: 2, data: xml.toString('base64') } } };
      })(...line);
    },
  };

  const settings = (url: string) => ({
    aliYunToken: issue(),
    aliYunIntToken: issue(),
    singSoundToken: issueSigned(),
    proxyEndPoint: url,
    regionServerSpeechRecognizeUseProxyServer: 1,
  });

  const controls = {
    /** Whatever is said from now on, this is heard. Without a text the sentences of the lessons are heard again. */
    hear(text?: string) {
      told = text;
    },
  };
  return { routes, sockets, settings, controls };
}) satisfies Subject;

const describeReading = (judged: Judged[], score: (judged: Judged[]) => number) => {
  const total = score(judged);
  const words = judged.map(({ character, syllable, isRight }) => {
    const mark = `dp_message="${isRight ? 0 : 128}" perr_msg="${isRight ? 0 : 1}"`;
    const syllables = `<syll rec_node_type="paper" content="${character}" ${mark}/>`;
    return `<word content="${character}" symbol="${syllable}">${syllables}</word>`;
  });
  const scores = ['total', 'phone', 'fluency', 'integrity', 'tone'].map((name) => `${name}_score="${total}"`);
  const content = judged.map(({ character }) => character).join('');
  const reading = `<read_sentence content="${content}" is_rejected="false" ${scores.join(' ')}>`;
  return Buffer.from(
    `<xml_result><read_sentence><rec_paper>${reading}<sentence>${words.join('')}</sentence></read_sentence></rec_paper></read_sentence></xml_result>`,
  );
};
