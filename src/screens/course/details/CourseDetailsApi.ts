import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';
import type { Summary } from '../list/CourseListApi';

export type CourseDetails = {
  id: string;
  /** The product that the course belongs to: its files lie there. */
  productId: string;
};

type Answer = { courseDetails: CourseDetails & { sections: Summary[] } };

export const CourseDetailsApi = {
  loadScreenView: (fields: { id?: string }, ...ends: Callbacks<Answer>) =>
    ApiClient.post(
      '/mobile/course/details/loadscreenview',
      fields,
      ...withLists(ends, 'courseDetails.sections'),
    ),
};
