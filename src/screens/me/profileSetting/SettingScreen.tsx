import { createRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { AppConfig } from '#/common/AppConfig';
import { CODES } from '#/common/Constants';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { pickPhoto } from '#/components/form/pickPhoto';
import { AppHeader } from '#/components/ui/AppHeader';
import { Avatar } from '#/components/ui/Avatar';
import { Button } from '#/components/ui/Button';
import { ImagePickerModal } from '#/components/ui/ImagePickerModal';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { SettingRow } from '#/components/ui/SettingRow';
import { Text } from '#/components/ui/Text';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { logout } from '#/store/session/steps';
import type { Step } from '#/store/step';
import type { TextKey } from '#/translations/keys';
import { MissingAccount } from '../common/MissingAccount';
import { LinkedAccounts } from './LinkedAccounts';
import { NameRow } from './NameRow';
import { ParentEmails } from './ParentEmails';
import { profileSetting, type UserInfo } from './reducer';

const { me, offline } = NamespaceRegistry.screens;
const { steps } = profileSetting;

type Words = TextKey<typeof me.profileSetting>;

/** What is said when a step has succeeded, and when it has failed. Without words of its own the service's are shown. */
const outcomes: [step: Step, done?: Words, failure?: Words][] = [
  [steps.changeName, 'successChangeName', 'changeNameFailure'],
  [steps.changeMemberPhoto, undefined, 'changePhotoFailure'],
  [steps.changeGender, 'successChangeGender'],
  [steps.changeBirthday, 'successChangeBirthday'],
  [steps.changeRole, 'successChangeRole'],
  [steps.linkWechat, 'linkSuccess', 'linkWechatFailure'],
  [steps.unlinkWechat, 'unlinkSuccess', 'unLinkWechatFailure'],
  [steps.linkFacebook, 'linkSuccess', 'linkFacebookFailure'],
  [steps.unlinkFacebook, 'unlinkSuccess', 'unLinkFacebookFailure'],
  [steps.linkGoogle, 'linkSuccess', 'linkGoogleFailure'],
  [steps.unlinkGoogle, 'unlinkSuccess', 'unLinkGoogleFailure'],
];

/** The student's own account, and what the app keeps on the device. */
class SettingScreenView extends BaseAuthorizedScreen<PropsOf<typeof profileSetting>> {
  private imagePicker = createRef<ImagePickerModal>();

  /** A failed load takes the account only. */
  override get loadScreenActionTypes() {
    return [];
  }

  override load() {
    this.props.loadScreenViewAsync();
  }

  override get actionHandlers() {
    const { t } = this.props;
    const handlers = outcomes.map(([step, done, failure]) =>
      on(step, {
        done: () => done && ToastHelper.success(t(done)),
        error: ({ error }) => {
          if (error.code === CODES.EXIST_ACCOUNT)
            ToastHelper.danger({ text: t('alreadyLinked'), duration: 5000 });
          else if (failure) this.displayAsyncActionError(error, failure);
          else this.displayError(error);
        },
      }),
    );
    // How these went is seen where they began, as long as that is there.
    const parents = on(steps.saveParentEmail, {
      done: () => this.isGone && ToastHelper.success(t('successUpdateEmail')),
      error: ({ error }) => {
        if (this.isGone || !this.props.localState.emailModalVisible) this.displayError(error);
      },
    });
    return Object.assign({}, ...handlers, on(steps.loadScreenView, {}), parents);
  }

  /** Work that waits goes with the files. */
  private unlessWorkWaits(taskCount: number, name: 'logout' | 'cleanCacheFiles', act: () => void) {
    const { t } = this.props;
    if (taskCount === 0) act();
    else
      showAlert('', t('unsentWork'), [
        { text: t('cancel'), style: 'cancel' },
        { text: t(name), style: 'destructive', onPress: act },
      ]);
  }

  private cleanFiles = () =>
    this.props.clearDevice(
      () => ToastHelper.success(this.props.t('cleanSuccess')),
      ({ message }) => ToastHelper.danger(message),
    );

  /** The work of others who use the device goes, too. */
  private askToClean = () =>
    this.unlessWorkWaits(BackgroundService.getTaskIds().length, 'cleanCacheFiles', this.cleanFiles);

  private askToLeave = () =>
    this.unlessWorkWaits(BackgroundService.getCurrentTaskCount(), 'logout', this.props.logoutAsync);

  private get isChangingPhoto() {
    return [steps.uploadImageToServer, steps.changeMemberPhoto].some((step) => this.isActionExecuting(step));
  }

  private changePhoto = () => {
    const { uploadImageToServerAsync } = this.props;
    if (!this.isChangingPhoto)
      pickPhoto(this.imagePicker.current, (photo) => uploadImageToServerAsync(photo, this.tellAnywhere));
  };

  /** A message that stands on the page would lie over the first address. */
  private openParentEmails = () => {
    this.takeErrorAway();
    this.props.showEmailModal({ val: true });
  };

  override renderScreen() {
    const { t, localState, userId, showEmailModal, saveParentEmailAsync } = this.props;
    const { userInfo, emailModalVisible } = localState;
    const failure = this.getExecutedAction(steps.loadScreenView)?.error;
    return (
      <Page>
        <AppHeader
          title={t('profileSetting')}
          onBack={() => NavigationService.navigateToPage(this, me.default)}
        />
        {userInfo || failure ? (
          <ScrollView contentContainerStyle={styles.content}>
            {userInfo
              ? this.renderAccount(userInfo)
              : failure && <MissingAccount error={failure} onReload={() => this.load()} />}
            {userInfo && !AppConfig.IS_APP_UNDER_REVIEW && (
              <LinkedAccounts
                settings={{ ...this.props, onEnd: this.tellAnywhere }}
                isExecuting={(step) => this.isActionExecuting(step)}
              />
            )}
            {this.renderDevice()}
          </ScrollView>
        ) : (
          <LoadingIndicator />
        )}
        <ImagePickerModal ref={this.imagePicker} />
        <ParentEmails
          t={t}
          visible={emailModalVisible}
          emails={userInfo?.reportEmails ?? []}
          saving={this.getExecutedAction(steps.saveParentEmail)}
          onSave={(emails) =>
            saveParentEmailAsync({ userId: userId ?? '', email: emails.join(';') }, this.tellAnywhere)
          }
          onClose={() => showEmailModal({ val: false })}
        />
      </Page>
    );
  }

  private renderAccount({ icon, firstName, email }: UserInfo) {
    const { t, userId, changeNameAsync } = this.props;
    const open = (name: typeof me.linkEmail | typeof me.resetPassword) => () =>
      NavigationService.navigateToPage(this, name);
    return (
      <ListGroup first>
        <SettingRow
          label={t('avatar')}
          value={
            <View style={styles.photo}>
              <Text look="body">{t('changeAvatar')}</Text>
              {this.isChangingPhoto && <ActivityIndicator size="small" color={AppColors.accent} />}
              <Avatar icon={icon} size={32} />
            </View>
          }
          onPress={this.changePhoto}
        />
        <NameRow
          t={t}
          name={firstName}
          isSaving={this.isActionExecuting(steps.changeName)}
          onSave={(name) => userId && changeNameAsync({ firstName: name }, this.tellAnywhere)}
        />
        <SettingRow label={t(email ? 'email' : 'linkEmail')} value={email} onPress={open(me.linkEmail)} />
        <SettingRow label={t('changePassword')} onPress={open(me.resetPassword)} />
        <SettingRow label={t('parentEmail')} onPress={this.openParentEmails} last />
      </ListGroup>
    );
  }

  private renderDevice() {
    const { t } = this.props;
    return (
      <>
        <ListGroup>
          <ListRow
            title={t('backgroundTaskOverview')}
            onPress={() => NavigationService.navigateToPage(this, me.backgroundTaskOverview)}
          />
          {AppConfig.ENABLE_OFFLINE && (
            <ListRow
              title={t('offlineManagePage')}
              onPress={() => NavigationService.navigateToPage(this, offline.offlineManageHome)}
            />
          )}
          <ListRow title={t('cleanCacheFiles')} arrow={false} onPress={this.askToClean} last />
        </ListGroup>
        <ListGroup>
          <Button
            kind="plain"
            title={t('logout')}
            busy={this.isActionExecuting(logout)}
            style={styles.logout}
            textStyle={styles.logoutText}
            onPress={this.askToLeave}
          />
        </ListGroup>
      </>
    );
  }
}

export const SettingScreen = connectScreen(SettingScreenView, profileSetting);

const styles = StyleSheet.create({
  content: { paddingBottom: AppSizes.padding },
  photo: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingSml },
  logout: { minHeight: 52 },
  logoutText: { color: AppColors.ground.danger },
});
