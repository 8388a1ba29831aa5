import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';
import type { HomeworkSummary } from '#/services/homework/store/types';
import type { UserDetail } from '#/services/user/account';
import { isReady } from '../common/homeworkLists';

/** `download` tells whether the package is on the device. Only the first homework is looked after here. */
export type NewHomework = HomeworkSummary & { download?: boolean };
export type HomeTabData = {
  user: UserDetail;
  latestClass: { name: string } | null;
  newHomeworks: NewHomework[];
  replyCount: number;
  reviewCount: number;
};

const ask =
  (method: 'post' | 'forcePost') =>
  (_: undefined, onSuccess: OnSuccess<HomeTabData>, onFailure: OnFailure) => {
    const take = async (answer: HomeTabData) => {
      const [first, ...others] = answer.newHomeworks;
      const newHomeworks = first ? [{ ...first, download: await isReady(first) }, ...others] : [];
      const { replyCount, reviewCount } = answer;
      onSuccess({ ...answer, newHomeworks, replyCount: replyCount ?? 0, reviewCount: reviewCount ?? 0 });
    };
    const ends = withLists([take, onFailure], 'newHomeworks');
    ApiClient[method]('/mobile/homework/newdefault/loadscreenview', {}, ...ends);
  };

export const HomeTabApi = {
  loadScreenView: ask('post'),
  /** A remembered answer would bring back what the student has just finished. */
  updateScreen: ask('forcePost'),
};
