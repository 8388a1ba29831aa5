import { randomBytes } from 'node:crypto';
import type { ServerResponse } from 'node:http';

import { splitPinyinToInitialAndFinal } from '../src/services/speech/splitPinyin';
import { sentenceOf, spoken } from './school/spoken';
import { type Call, type Routes, type Subject, text } from './service';
import { webSocket } from './sockets';

const DAY = 24 * 60 * 60;
/** Of the recordings that the app sends. */
const BYTES_A_SECOND = 32_000;
const SLIP_EVERY = 5;
/** How all tokens begin. They stay good while the service is started anew, as those of an outside service do. */
const TOKEN = 'speech-';

const send = (response: ServerResponse, answer: object, status = 200) => {
  response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8' });
  response.end(JSON.stringify(answer));
};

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

const bytesOf = (base64: string) => Buffer.from(base64, 'base64').length;

/** What a test says of the pronunciation. */
type Verdict = {
  /** From 0 to 100. */
  score: number;
  /** What was wrong of one character, counted from 0. */
  wrong?: { place: number; half: 'initial' | 'final' };
};

/** Each character as a word of its own. */
const words = (said: string) => [...said].map((w) => ({ cw: [{ w }] }));

/**
 * The outside services that recognise and judge speech. The app reaches them through the speech proxy, which this is;
 * each has its own way of being asked and of answering.
 */
export const speech = (({ expected }) => {
  let told: string | undefined;
  let verdict: Verdict | undefined;
  let heard = 0;

  /** What is heard in so many bytes of speech. Whoever speaks makes a small slip now and then. */
  const listen = (bytes: number, reference?: string): string => {
    if (told !== undefined) return told;
    heard += 1;
    const said = reference ?? expected.sentence ?? sentenceOf(bytes / BYTES_A_SECOND);
    return heard % SLIP_EVERY === 0 ? said.slice(0, 1) + said.slice(2) : said;
  };

  /** For each character of a text whether it is heard, and how much that is of the whole, from 0 to 100. */
  const judge = (bytes: number, reference: string) => {
    const characters = [...spoken(reference)];
    const said = listen(bytes, characters.join(''));
    const heard = characters.map((character) => said.includes(character));
    const score = verdict?.score ?? (100 * heard.filter(Boolean).length) / characters.length;
    return { score, heard };
  };

  const answerAliYun = (response: ServerResponse, { headers, sound }: Call) => {
    const isKnown = text(headers['x-nls-token']).startsWith(TOKEN);
    if (!isKnown || !sound) return send(response, { status: 40_000_001, message: 'Access denied.' }, 403);
    send(response, { status: 20_000_000, message: 'SUCCESS', result: listen(sound.length) });
  };

  /** Judges when it is told what was to be said. */
  const answerAzure = (response: ServerResponse, { headers, sound }: Call) => {
    const assessment = text(headers['pronunciation-assessment']);
    const bytes = sound?.length ?? 0;
    const judgeText = () => {
      const { ReferenceText } = JSON.parse(Buffer.from(assessment, 'base64').toString());
      return { Lexical: ReferenceText, AccuracyScore: judge(bytes, ReferenceText).score };
    };
    const best = assessment ? judgeText() : { Lexical: listen(bytes) };
    send(response, { RecognitionStatus: 'Success', NBest: [best] });
  };

  const answerSingSound = (response: ServerResponse, { fields, parts = [] }: Call) => {
    const { start } = JSON.parse(text(fields.text));
    // Each character is followed by its syllable in brackets.
    const { refText, outputPhones } = start.param.request;
    const { score, heard } = judge(
      parts.find(({ name }) => name === 'audio')?.bytes.length ?? 0,
      refText.replace(/\(\w*\)/g, ''),
    );
    const details = [...refText.matchAll(/(.)\(([a-z]+)(\d)\)/gu)].map(
      ([, character, syllable, tone], place) => {
        const { initialStr, finalStr } = splitPinyinToInitialAndFinal(syllable);
        const { half } = (verdict?.wrong?.place === place && verdict.wrong) || {};
        const mark = (isWrong: boolean) => (isWrong || !heard[place] ? 0 : 100);
        const phone = [
          { char: initialStr, score: mark(half === 'initial') },
          { char: finalStr, score: mark(half === 'final') },
        ].filter(({ char }) => char);
        const overall = Math.min(...phone.map((each) => each.score));
        return {
          ...{ char: syllable, chn_char: character, tone, phone: outputPhones === 2 ? phone : [] },
          ...{ overall, score: overall, pron: overall, tonescore: 100 },
        };
      },
    );
    const overall = { overall: score };
    send(response, { result: { ...overall, pron: score, fluency: overall, integrity: 100, details } });
  };

  const routes: Routes = {
    '/web/app/refreshaliyuntoken': {
      isOpen: true,
      answer: () => ({ aliYunToken: issue(), aliYunIntToken: issue() }),
    },
    /** Live rooms begin with tokens of their own. */
    '/mobile/plazzo/loadscreenview': {
      answer: () => ({
        aliYunToken: issue(),
        aliYunIntToken: issue(),
        speechConfig: { serverBaseUrl: '', useOurServer: false },
      }),
    },
    '/web/app/generatesingsoundtoken': { isOpen: true, answer: issueSigned },
    '/stream/v1/asr': { write: answerAliYun },
    '/speech/recognition/conversation/cognitiveservices/v1': { write: answerAzure },
    '/cn.sent.score': { write: answerSingSound },
  };

  /** Hears speech piece by piece. `read` gives the sound of a message, `answer` what is said at the end. */
  const line = (
    read: (message: Buffer) => { bytes: number; isLast: boolean; reference?: string },
    answer: (bytes: number, reference: string) => object,
  ) =>
    webSocket((socket) => {
      let all = 0;
      let about = '';
      socket.on('message', (message) => {
        const { bytes, isLast, reference = about } = read(message as Buffer);
        all += bytes;
        about = reference;
        if (isLast) socket.send(JSON.stringify(answer(all, about)));
      });
    });

  const sockets = {
    '/v1/ws': line(
      (message) => {
        const isLast = message.toString() === '{"end": true}';
        return { bytes: isLast ? 0 : message.length, isLast };
      },
      (bytes) => {
        const cn = { st: { type: '0', rt: [{ ws: words(listen(bytes)) }] } };
        return { action: 'result', data: JSON.stringify({ cn, ls: true }) };
      },
    ),
    '/v2/iat': line(
      (message) => {
        const { status, audio } = JSON.parse(message.toString()).data;
        return { bytes: bytesOf(audio), isLast: status === 2 };
      },
      (bytes) => ({ code: 0, data: { status: 2, result: { ws: words(listen(bytes)) } } }),
    ),
    '/v2/open-ise': line(
      (message) => {
        const { business, data } = JSON.parse(message.toString());
        // The characters stand between a title and their syllables.
        const reference = business.text?.split('\n')[1] ?? business.text;
        return { bytes: bytesOf(data.data), isLast: data.status === 2, reference };
      },
      (bytes, reference) => {
        const reading = `<read_sentence total_score="${judge(bytes, reference).score}" is_rejected="false"/>`;
        const xml = `<xml_result><read_sentence><rec_paper>${reading}</rec_paper></read_sentence></xml_result>`;
        return { code: 0, data: { status: 2, data: Buffer.from(xml).toString('base64') } };
      },
    ),
  };

  const settings = (url: string) => ({
    aliYunToken: issue(),
    aliYunIntToken: issue(),
    singSoundToken: issueSigned(),
    proxyEndPoint: url,
    regionServerSpeechRecognizeUseProxyServer: 1,
    // The one that judges initials and finals, and says so.
    speechRecognizeServiceReviewType: 2,
    speechRecognizeSingSoundResultType: 1,
  });

  const controls = {
    /**
     * Whatever is said from now on, this is heard. Without a text the sentences of the lessons are heard again. Where
     * the pronunciation counts, it may be judged as told.
     */
    hear(text?: string, judged?: Verdict) {
      told = text;
      verdict = judged;
    },
  };
  return { routes, sockets, settings, controls };
}) satisfies Subject;
