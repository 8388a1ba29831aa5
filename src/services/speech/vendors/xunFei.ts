import { AppConfig } from '#/common/AppConfig';
import { bytesToBase64, textToBase64 } from '#/common/utils/base64';
import { hmacSha1, hmacSha256, md5 } from '#/platform/digests';
import { files } from '#/platform/files';
import { samplesOf } from '#/platform/recorder/wav';
import { buildUrl } from '#/services/apiClient/request';
import { converse } from './converse';
import { outOfOrder } from './exchange';

/** Too many speak at once, what was paid for is used up, the line was too slow, or the service itself has failed. */
const PASSING = [
  10010, 10014, 10019, 10110, 10114, 10200, 10202, 10204, 10205, 10222, 10700, 10800, 11200, 11201, 11202,
  11203, 16003,
];
export const refusal = (code?: number | string) => outOfOrder(PASSING.includes(Number(code)));

/** The speech in pieces of so many bytes; silence is one piece too. */
export async function readPieces(path: string, size: number): Promise<Uint8Array[]> {
  const samples = samplesOf(await files.readBytes(path));
  return Array.from({ length: Math.ceil(samples.length / size) || 1 }, (_, place) =>
    samples.subarray(place * size, (place + 1) * size),
  );
}

/** The address of a service that wants it signed. */
export function signAddress(host: string, path: string, apiKey: string, apiSecret: string): string {
  const date = new Date().toUTCString();
  const signed = `host: ${host}\ndate: ${date}\nGET ${path} HTTP/1.1`;
  const signature = bytesToBase64(hmacSha256(apiSecret, signed));
  const authorization = textToBase64(
    `api_key="${apiKey}", algorithm="hmac-sha256", headers="host date request-line", signature="${signature}"`,
  );
  return buildUrl(`wss://${host}`, path, { authorization, date, host });
}

/** Spoken words, each with the ways in which it may be written, the likeliest first. */
type Words = { cw: { w: string }[] }[];
const write = (words: Words) => words.map(({ cw }) => cw[0]?.w ?? '').join('');

type AsrAnswer = { action: 'started' | 'result' | 'error'; code?: string; data?: string };
type AsrData = { cn: { st: { type: string; rt: { ws: Words }[] } }; ls?: boolean };

/** Listens to speech as it is spoken, and therefore takes as long. */
export async function hearWithXunFeiAsr(path: string): Promise<string> {
  const { SPEECH_RECOGNIZE_XUN_FEI_ASR_ID: appid, SPEECH_RECOGNIZE_XUN_FEI_ASR_KEY: apiKey } = AppConfig;
  const ts = Math.floor(Date.now() / 1000);
  const signa = bytesToBase64(hmacSha1(apiKey, md5(`${appid}${ts}`)));
  const read = ({ data }: AsrAnswer): AsrData | undefined => (data ? JSON.parse(data) : undefined);
  const answers = await converse<AsrAnswer>(
    buildUrl('wss://rtasr.xfyun.cn', '/v1/ws', { appid, ts, signa }),
    [...(await readPieces(path, 1280)), new TextEncoder().encode('{"end": true}')],
    (answer) => answer.action === 'error' || read(answer)?.ls === true,
  );
  const failure = answers.find(({ action }) => action === 'error');
  if (failure) throw refusal(failure.code);
  return answers
    .filter(({ action }) => action === 'result')
    .map(read)
    .filter((data) => data?.cn.st.type === '0') // the others are guesses on the way
    .flatMap((data) => data?.cn.st.rt.map(({ ws }) => write(ws)) ?? [])
    .join('');
}

type IatAnswer = { code: number; data?: { status: number; result?: { ws: Words } } };

export async function hearWithXunFeiIat(path: string): Promise<string> {
  const {
    SPEECH_RECOGNIZE_XUN_FEI_IAT_ID: app_id,
    SPEECH_RECOGNIZE_XUN_FEI_IAT_KEY: apiKey,
    SPEECH_RECOGNIZE_XUN_FEI_IAT_SECRET: apiSecret,
  } = AppConfig;
  const business = {
    language: 'zh_cn',
    domain: 'iat',
    accent: 'mandarin',
    // Otherwise it stops listening after two seconds of silence: who learns a language needs longer now and then.
    vad_eos: 10_000,
    // Numbers in words, as they were said.
    nunum: 0,
  };
  const about = { common: { app_id }, business };
  const speech = (status: number, audio = '') => ({
    data: { status, format: 'audio/L16;rate=16000', encoding: 'raw', audio },
  });
  const pieces = await readPieces(path, 8000);
  const answers = await converse<IatAnswer>(
    signAddress('iat-api.xfyun.cn', '/v2/iat', apiKey, apiSecret),
    [{ ...about, ...speech(0) }, ...pieces.map((piece) => speech(1, bytesToBase64(piece))), speech(2)].map(
      (message) => JSON.stringify(message),
    ),
    ({ code, data }) => code !== 0 || data?.status === 2,
  );
  const last = answers.at(-1);
  if (last?.code !== 0 || last.data?.status !== 2) throw refusal(last?.code);
  return answers.map(({ data }) => write(data?.result?.ws ?? [])).join('');
}
