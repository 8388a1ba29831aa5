import { AppConfig } from '#/common/AppConfig';
import { toFileBody } from '#/platform/formData';
import { buildUrl } from '#/services/apiClient/request';
import type { SpeechServiceToken } from '../speechTokens';
import { ask, outOfOrder } from './exchange';

const SUCCESS = 20_000_000;

/** Writes down up to 60 seconds. The regions differ by host and key alone. */
export const hearWithAliYun =
  (host: string, key: 'SPEECH_RECOGNIZE_ALI_YUN_IAT_APP_KEY' | 'SPEECH_RECOGNIZE_ALI_YUN_INT_IAT_APP_KEY') =>
  async (path: string, { token = '' }: SpeechServiceToken, patience?: number): Promise<string> => {
    const query = { appkey: AppConfig[key], format: 'wav', sample_rate: 16_000 };
    const { status, result } = await ask<{ status: number; result?: string }>(
      buildUrl(`https://${host}`, '/stream/v1/asr', query),
      { 'X-NLS-Token': token, 'Content-Type': 'application/octet-stream' },
      await toFileBody(path),
      patience,
    );
    if (status !== SUCCESS) throw outOfOrder();
    return result ?? '';
  };
