import { AppConfig } from '#/common/AppConfig';
import type { OnFailure, OnSuccess } from '#/common/callbacks';
import type { FilePart } from '#/platform/formData/types';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { FormBody } from '#/services/apiClient/FormBody';
import type { RecordSetting } from '#/services/homework/store/types';

/** A stored file: its full address, and the path by which the service knows it. */
export type StoredPhoto = { absoluteUrl?: string; virtualPath?: string };

/** The user's own account and settings on the teaching service. */
export const UserSettingApi = {
  setRecordConfig(options: RecordSetting, onSuccess?: OnSuccess, onFailure?: OnFailure) {
    ApiClient.forcePost('/mobile/me/usersetting/setrecordconfig', options, onSuccess, onFailure);
  },
  getRecordConfig(onSuccess?: OnSuccess<RecordSetting>, onFailure?: OnFailure) {
    ApiClient.post('/mobile/me/usersetting/getrecordconfig', {}, onSuccess, onFailure);
  },
  /** Somebody who registers has no account yet and sends a photo all the same. */
  postPhotoToServer(photo: FilePart, onSuccess?: OnSuccess<StoredPhoto>, onFailure?: OnFailure) {
    const form = new FormBody();
    form.append('fileData', photo);
    form.append('table', 'User');
    form.append('field', 'Photo');
    form.append('clientType', 1);
    form.append('clientVersion', AppConfig.APP_CLIENT_VERSION);
    form.append('clientBuild', AppConfig.APP_CLIENT_BUILD);
    ApiClient.post('/common/file/upload', form, onSuccess, onFailure);
  },
};
