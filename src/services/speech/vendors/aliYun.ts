import { AppConfig } from '#/common/AppConfig';
import { toFileBody } from '#/platform/formData';
import { buildUrl } from '#/services/apiClient/request';
import { type SpeechServiceToken, speechTokens } from '../speechTokens';
import { ask, outOfOrder } from './exchange';

type Answer = { status: number; result?: string };

const SUCCESS = 20_000_000;
const TOKEN_ENDED = 40_000_001;
/** Too many speak at once, or the account is used up. */
const BUSY = [40_000_005, 40_000_010];
/** From here on it is the service that has failed. */
const BROKEN = 50_000_000;

/** Says nothing about the recording. */
const isPassing = ({ status = 0 }: Partial<Answer>) =>
  status === TOKEN_ENDED || BUSY.includes(status) || status >= BROKEN;

/** Writes down up to 60 seconds. The regions differ by host and key alone. */
export const hearWithAliYun =
  (host: string, key: 'SPEECH_RECOGNIZE_ALI_YUN_IAT_APP_KEY' | 'SPEECH_RECOGNIZE_ALI_YUN_INT_IAT_APP_KEY') =>
  async (path: string, { token = '' }: SpeechServiceToken, patience?: number): Promise<string> => {
    const query = { appkey: AppConfig[key], format: 'wav', sample_rate: 16_000 };
    const { status, result } = await ask<Answer>(
      buildUrl(`https://${host}`, '/stream/v1/asr', query),
      { 'X-NLS-Token': token, 'Content-Type': 'application/octet-stream' },
      await toFileBody(path),
      patience,
      isPassing,
    );
    if (status === TOKEN_ENDED) speechTokens.dropToken(token);
    if (status !== SUCCESS) throw outOfOrder(isPassing({ status }));
    return result ?? '';
  };
