import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { type CodeState, closeCountDown, noCode, startCountDown } from '#/components/form/codeForm';
import type { FilePart } from '#/platform/formData/types';
import { AccountService } from '#/services/session/AccountService';
import { type StoredPhoto, UserSettingApi } from '#/services/user/UserSettingApi';
import { defineScreen } from '#/store/defineScreen';
import { signIn } from '#/store/session/steps';
import { step } from '#/store/step';
import { RegisterService } from './RegisterService';

export type AccountVO = {
  /** The whole name. */
  firstName: string;
  lastName: string;
  email: string;
  verificationCode: string;
  password: string;
  confirmPassword?: string;
  /** The parent's address. */
  reportEmails: string;
  /** The address of the uploaded photo, and its path on the server. */
  image: string;
  photoServerPath: string;
  isCheckedTerm: boolean;
};
type State = CodeState & { accountVO: AccountVO };

const INITIAL_STATE: State = {
  accountVO: {
    firstName: '',
    lastName: '',
    email: '',
    verificationCode: '',
    password: '',
    reportEmails: '',
    image: '',
    photoServerPath: '',
    isCheckedTerm: false,
  },
  ...noCode,
};

const KEY = NamespaceRegistry.screens.account.register;

export const register = defineScreen(KEY, INITIAL_STATE, {
  steps: {
    register: { as: signIn.register, call: RegisterService.register },
    sendVerifyCode: { call: AccountService.sendVerifyCode, success: startCountDown },
    uploadImageToServer: {
      // Known by these names, without a dot after the screen's.
      as: step(`${KEY}uploadImageToServer`),
      call: (file: FilePart, onSuccess: OnSuccess<StoredPhoto>, onFailure: OnFailure) =>
        UserSettingApi.postPhotoToServer(file, (photo) => photo?.absoluteUrl && onSuccess(photo), onFailure),
      success: ({ accountVO }, { absoluteUrl: image = '', virtualPath: photoServerPath = '' }) => ({
        accountVO: { ...accountVO, image, photoServerPath },
      }),
    },
  },
  changes: {
    closeCountDown,
    // The system may fill several fields in one go: each change adds to those before it.
    changeSettings: ({ accountVO }, changes: Partial<AccountVO>) => ({
      accountVO: { ...accountVO, ...changes },
    }),
    hideSendSuccessfulMsg: (_, { isShown }: { isShown: boolean }) => ({ showSuccessfulMsg: isShown }),
  },
});
