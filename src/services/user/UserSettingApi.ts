import { AppConfig } from '#/common/AppConfig';
import type { Callbacks, OnFailure, OnSuccess } from '#/common/callbacks';
import type { FilePart } from '#/platform/formData/types';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { FormBody } from '#/services/apiClient/FormBody';
import { type CallOptions, ONCE } from '#/services/apiClient/types';
import type { RecordSetting } from '#/services/homework/store/types';
import type { UserDetail } from './account';

/** A stored file: its full address, and the path by which the service knows it. */
export type StoredPhoto = { absoluteUrl?: string; virtualPath?: string };

/** A change of the account, by its path. */
const post =
  <Fields extends object | undefined>(path: string, options?: CallOptions) =>
  (fields: Fields, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost(path, fields, ...ends, options);

/** The user's own account and settings on the teaching service. */
export const UserSettingApi = {
  /** Never from the cache: an old name would come back, and go out again as a change. */
  loadScreenView: (_: undefined, ...ends: Callbacks<{ userDetail: UserDetail }>) =>
    ApiClient.forcePost('/mobile/me/usersetting/load', {}, ...ends),

  changeName: post<{ firstName: string; lastName?: string }>('/mobile/me/usersetting/changename'),
  changeGender: post<{ gender: unknown }>('/mobile/me/usersetting/changegender'),
  /** The day as "YYYY-MM-DD". */
  changeBirthday: post<{ birthDate: string }>('/mobile/me/usersetting/changebirthday'),
  /** The address is the `virtualPath` of an uploaded photo. */
  changeMemberPhoto: post<{ photoUrl: string }>('/mobile/me/usersetting/changephoto'),
  changeRole: post<{ profileType: unknown }>('/mobile/me/usersetting/changerole'),

  // What another service's kit gives as proof is good for one call.
  linkWechat: post<{ code: string }>('/account/linkwechat', ONCE),
  unLinkWechat: post<undefined>('/account/unlinkwechat'),
  linkFacebook: post<{ accessToken: string }>('/account/linkfacebook', ONCE),
  unLinkFacebook: post<undefined>('/account/unlinkfacebook'),
  linkGoogle: post<{ token: string }>('/account/linkgoogle', ONCE),
  unLinkGoogle: post<undefined>('/account/unlinkgoogle'),

  setRecordConfig(options: RecordSetting, onSuccess?: OnSuccess, onFailure?: OnFailure, timeout?: number) {
    const path = '/mobile/me/usersetting/setrecordconfig';
    ApiClient.forcePost(path, options, onSuccess, onFailure, { timeout });
  },
  /** Never from the cache: old settings would hold again. */
  getRecordConfig(onSuccess?: OnSuccess<RecordSetting>, onFailure?: OnFailure, timeout?: number) {
    ApiClient.forcePost('/mobile/me/usersetting/getrecordconfig', {}, onSuccess, onFailure, { timeout });
  },
  /** Somebody who registers has no account yet and sends a photo all the same. */
  postPhotoToServer(photo: FilePart, onSuccess?: OnSuccess<StoredPhoto | null>, onFailure?: OnFailure) {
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
