import type { Callbacks } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { FilePart } from '#/platform/formData/types';
import { clearDevice } from '#/services/homework/clearDevice';
import { logoutAsync } from '#/services/session/logout';
import { accountSteps, type UserDetail, withName, withPhoto } from '#/services/user/account';
import { type StoredPhoto, UserSettingApi } from '#/services/user/UserSettingApi';
import { defineScreen } from '#/store/defineScreen';
import { logout } from '#/store/session/steps';
import { step } from '#/store/step';
import type { AppThunk } from '#/store/types';
import { ReportMailApi, type ReportMails } from '../common/ReportMailApi';

export type UserInfo = Omit<UserDetail, 'reportEmails'> & { reportEmails: string[] };
type State = {
  /** As the screen shows it: a change is there at once. */
  userInfo: UserInfo | null;
  /** As the service has it. */
  accepted: UserInfo | null;
  emailModalVisible: boolean;
};
const INITIAL_STATE: State = { userInfo: null, accepted: null, emailModalVisible: false };

const KEY = NamespaceRegistry.screens.me.profileSetting;
/** These are known by names without a dot after the screen's. */
const undotted = (verb: string) => step(`${KEY}${verb}`);

/** Who writes all addresses into one box may name one twice. */
const splitEmails = (emails?: string) => (emails ? [...new Set(emails.split(';'))] : []);

const changeBoth = ({ userInfo, accepted }: State, change: (user: UserInfo) => UserInfo) => ({
  userInfo: userInfo && change(userInfo),
  accepted: accepted && change(accepted),
});

/** A step whose change is seen before the service has agreed. If it doesn't, what it has comes back. */
const atOnce = <Fields>(
  call: (fields: Fields, ...ends: Callbacks<unknown>) => void,
  change: (user: UserInfo, fields: Fields) => UserInfo,
) => ({
  call,
  start: ({ userInfo }: State, fields: Fields) => ({ userInfo: userInfo && change(userInfo, fields) }),
  success: (state: State, _: unknown, fields: Fields) => changeBoth(state, (user) => change(user, fields)),
  failure: ({ userInfo, accepted }: State, _: unknown, fields: Fields) => {
    if (!userInfo || !accepted) return {};
    const refused = change(accepted, fields);
    const names = (Object.keys(refused) as (keyof UserInfo)[]).filter(
      (name) => refused[name] !== accepted[name],
    );
    return { userInfo: { ...userInfo, ...Object.fromEntries(names.map((name) => [name, accepted[name]])) } };
  },
});

const link =
  (platform: 'isWechatLinked' | 'isFacebookLinked' | 'isGoogleLinked', isLinked: boolean) =>
  (user: UserInfo) => ({ ...user, [platform]: isLinked });

export const profileSetting = defineScreen(KEY, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      call: UserSettingApi.loadScreenView,
      success: (_, { userDetail }) => {
        const userInfo = { ...userDetail, reportEmails: splitEmails(userDetail.reportEmails) };
        return { userInfo, accepted: userInfo };
      },
    },

    changeName: { as: accountSteps.changeName, ...atOnce(UserSettingApi.changeName, withName) },
    changeGender: {
      as: undotted('changeGender'),
      ...atOnce(UserSettingApi.changeGender, (user, { gender }) => ({ ...user, gender })),
    },
    changeBirthday: {
      as: undotted('changeBirthday'),
      ...atOnce(UserSettingApi.changeBirthday, (user, { birthDate }) => ({ ...user, birthdate: birthDate })),
    },
    changeRole: {
      as: undotted('changeRole'),
      ...atOnce(UserSettingApi.changeRole, (user, { profileType }) => ({ ...user, role: profileType })),
    },

    uploadImageToServer: {
      as: undotted('uploadImageToServer'),
      call: (file: FilePart, ...ends: Callbacks<StoredPhoto | null>) =>
        UserSettingApi.postPhotoToServer(file, ...ends),
      next:
        (photo, _, onEnd): AppThunk =>
        (dispatch) => {
          const { virtualPath: newPhoto } = photo ?? {};
          if (newPhoto) dispatch(profileSetting.Actions.changeMemberPhotoAsync({ newPhoto }, onEnd));
        },
    },
    changeMemberPhoto: {
      as: accountSteps.changeMemberPhoto,
      ...atOnce(
        ({ newPhoto: photoUrl }: { newPhoto: string }, ...ends) =>
          UserSettingApi.changeMemberPhoto({ photoUrl }, ...ends),
        (user, { newPhoto }) => withPhoto(user, newPhoto),
      ),
    },

    linkWechat: atOnce(UserSettingApi.linkWechat, link('isWechatLinked', true)),
    unlinkWechat: atOnce(UserSettingApi.unLinkWechat, link('isWechatLinked', false)),
    linkFacebook: atOnce(UserSettingApi.linkFacebook, link('isFacebookLinked', true)),
    unlinkFacebook: atOnce(UserSettingApi.unLinkFacebook, link('isFacebookLinked', false)),
    linkGoogle: atOnce(UserSettingApi.linkGoogle, link('isGoogleLinked', true)),
    unlinkGoogle: atOnce(UserSettingApi.unLinkGoogle, link('isGoogleLinked', false)),

    saveParentEmail: {
      call: ReportMailApi.saveReportMail,
      success: (state, _, { email }: ReportMails) =>
        changeBoth(state, (user) => ({ ...user, reportEmails: splitEmails(email) })),
    },
  },
  changes: {
    showEmailModal: (_, { val }: { val: boolean }) => ({ emailModalVisible: val }),
  },
  hears: {
    [accountSteps.linkEmail.SUCCESS]: (state, { email }: { email: string }) =>
      changeBoth(state, (user) => ({ ...user, email })),
  },
  follows: [logout],
  actions: { clearDevice, logoutAsync },
});
