import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { FilePart } from '#/platform/formData.types';
import { type StoredPhoto, UserSettingApi } from '#/services/user/UserSettingApi';
import { type StepTypes, stepHandlers, stepThunk, stepTypes } from '#/store/asyncStep';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';
import { AccountService } from '../common/AccountService';
import { type CodeState, codeForm, noCode, startCountDown } from '../common/codeForm';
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

export const INITIAL_STATE: State = {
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
/** Known by these names, without a dot after the screen's. */
const uploadImageToServer: StepTypes = {
  ASYNC: `${KEY}uploadImageToServerAsync`,
  SUCCESS: `${KEY}uploadImageToServerSuccess`,
  FAILURE: `${KEY}uploadImageToServerFailure`,
};
export const RegisterActionTypes = { ...stepTypes(KEY, 'register', 'sendVerifyCode'), uploadImageToServer };
const { register, sendVerifyCode } = RegisterActionTypes;

// The system may fill several fields in one go: each change adds to those before it.
const form = codeForm(KEY, (state: State, changes: Partial<AccountVO>) => ({
  ...state,
  accountVO: { ...state.accountVO, ...changes },
}));
const HIDE_SEND_SUCCESSFULE_MSG = `${KEY}.hideSendSuccessfulMsg`;

export const reducer = new DynamicReducer(
  KEY,
  createReducer(INITIAL_STATE, {
    ...stepHandlers(register, sendVerifyCode, uploadImageToServer),
    ...form.handlers,
    [HIDE_SEND_SUCCESSFULE_MSG]: (state, { data }: { data: boolean }) => ({
      ...state,
      showSuccessfulMsg: data,
    }),
  }),
);

const takePhoto = (state: State, { data }: { data: StoredPhoto }): State => ({
  ...state,
  accountVO: {
    ...state.accountVO,
    image: data.absoluteUrl ?? '',
    photoServerPath: data.virtualPath ?? '',
  },
});

export const Actions = {
  ...form.actions,
  registerAsync: stepThunk(register, ({ vo }: { vo: AccountVO }, ...ends) =>
    RegisterService.register(vo, ...ends),
  ),
  uploadImageToServerAsync: stepThunk(
    uploadImageToServer,
    ({ file }: { file: FilePart }, onSuccess: (photo: StoredPhoto) => void, onFailure) =>
      UserSettingApi.postPhotoToServer(file, (photo) => photo?.absoluteUrl && onSuccess(photo), onFailure),
    { success: takePhoto },
  ),
  sendVerifyCodeAsync: stepThunk(sendVerifyCode, AccountService.sendVerifyCode, { success: startCountDown }),
  /** True shows the message. */
  hideSendSuccessfulMsg: (data: boolean) => ({ type: HIDE_SEND_SUCCESSFULE_MSG, data }),
};
