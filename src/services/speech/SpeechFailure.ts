import type { HttpResponse } from '#/services/apiClient/types';

type Cause = Partial<Pick<HttpResponse, 'status' | 'problem'>>;

/**
 * Why a recording wasn't judged, in words for the student. What an outside service says of it stays out: it may repeat
 * the token.
 */
export class SpeechFailure extends Error {
  readonly code = 'error';
  /** They tell whether it may go better another time, as with the calls to the teaching service. */
  readonly status: HttpResponse['status'];
  readonly problem: HttpResponse['problem'];

  constructor(message: string, { status = null, problem = null }: Cause = {}) {
    super(message);
    this.status = status;
    this.problem = problem;
  }

  /** Answers keep it as JSON, which has no message of an error by itself. */
  toJSON() {
    return { message: this.message, code: this.code };
  }
}
