import { isRecord } from '#/common/utils/values';
import type { UserHomeworkUnit } from '#/services/homework/store/types';
import { parse } from '#/services/homework/UnitResultBuilder';

/** What a teacher has sent back with an answer. */
export type TeacherComments = {
  comments?: string;
  /** The teacher's voice. */
  audioPath?: string;
  /** The answer as the teacher saw it, and the strokes of the pen over it. */
  unitScreenShot?: {
    width: number;
    height: number;
    uri?: { background?: string | null; handwrite?: string | null } | null;
    handwriteExistence: boolean;
  };
};

/** An exercise as the service sends it to be looked at again. */
export type SentUnit = UserHomeworkUnit & { isSubjective?: boolean; comments?: string | null };

/** The same with its texts read. What can't be read is null. */
export type AnsweredUnit = Omit<SentUnit, 'answer' | 'files' | 'comments'> & {
  answer: unknown;
  files: string[] | null;
  comments: TeacherComments | null;
};

export function readAnswered({ data, answer, files, comments, ...unit }: SentUnit): AnsweredUnit {
  const [written, paths] = [parse(comments), parse(files)];
  return {
    ...unit,
    data: parse(data) ?? null,
    answer: parse(answer) ?? null,
    files: Array.isArray(paths) ? paths : null,
    comments: isRecord(written) ? written : null,
  };
}
