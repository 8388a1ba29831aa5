import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';
import type { CourseUnit } from '#/services/study/types';

type Answer = { sectionDetails: { units: CourseUnit[] } };

export const CourseSectionApi = {
  loadScreenView: (fields: { id: string }, ...ends: Callbacks<Answer>) =>
    ApiClient.post(
      '/mobile/course/section/loadscreenview',
      fields,
      ...withLists(ends, 'sectionDetails.units'),
    ),

  /** Has the service prepare the section's package, which can then be fetched. */
  zip: (fields: { id: string }, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost('/mobile/course/section/zip', fields, ...ends),
};
