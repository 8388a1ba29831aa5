import { AppConfig } from '#/common/AppConfig';
import type { OnFailure, OnSuccess } from '#/common/callbacks';
import type { FilePart } from '#/platform/formData/types';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { FormBody } from '#/services/apiClient/FormBody';

/** Where the service puts a file: under a table, or in a folder that the app names. */
type Place = { uploadPath?: string; table: string };

/** Sends files that belong to no exercise of a homework, such as a sentence that is said again after its result. */
export const CommonFileApi = {
  uploadFile(
    fileData: FilePart,
    onSuccess: OnSuccess<{ virtualPath: string }>,
    onFailure: OnFailure,
    place: Place = { table: 'Uploaded' },
  ) {
    const form = new FormBody();
    const parts = {
      ...place,
      field: 'Files',
      clientType: 1,
      clientVersion: AppConfig.APP_CLIENT_VERSION,
      clientBuild: AppConfig.APP_CLIENT_BUILD,
      fileData,
    };
    for (const [name, value] of Object.entries(parts)) form.append(name, value);
    ApiClient.forcePost('/common/file/upload', form, onSuccess, onFailure);
  },
};
