import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';

export type Student = { englishName: string; photo?: string };

export const ClassNetworkApi = {
  /** A second answer would fold up the members that the student has asked for. */
  loadScreenView: (
    fields: { classId: string },
    ...ends: Callbacks<{ networkDefault: { students: Student[] } }>
  ) =>
    ApiClient.forcePost(
      '/mobile/network/default/loadscreenview',
      fields,
      ...withLists(ends, 'networkDefault.students'),
    ),
};
