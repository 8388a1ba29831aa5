import { spokenIn } from '#/common/utils/units';
import { isRecord } from '#/common/utils/values';

export type SpokenWork = {
  unitType?: string;
  /** JSON texts: a list of paths; the answer's sentences, or the only one. */
  files?: string | null;
  answer?: string | null;
};

function readList(text?: string | null): unknown[] {
  try {
    return [JSON.parse(text || '[]') ?? []].flat();
  } catch {
    return [];
  }
}

/** What can be heard of somebody's exercise, in its order. */
export function recordingsOf({ unitType, files, answer }: SpokenWork): string[] {
  const spoken = readList(answer).map((sentence) => isRecord(sentence) && sentence.audioPath);
  const all = spokenIn(unitType?.toUpperCase()) === 'sentence' ? spoken : [...readList(files), ...spoken];
  return all.filter((path): path is string => typeof path === 'string' && path !== '');
}
