import { StatusBar, StyleSheet } from 'react-native';

import { AppConfig } from '#/common/AppConfig';
import { CODES } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { StorageEngine } from '#/common/StorageEngine';
import { AppColors, AppSizes } from '#/common/theme';
import type { ActionHandlers } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { Button } from '#/components/ui/Button';
import { LoadingView } from '#/components/ui/LoadingView';
import { Text } from '#/components/ui/Text';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { toastHost } from '#/components/ui/ToastHost';
import { SiteLogo } from '#/images/SiteLogo';
import { NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import { appLife } from '#/platform/appLife';
import { google } from '#/platform/google';
import { system } from '#/platform/system';
import type { ExecutedAction } from '#/store/AsyncActionReducers';
import { i18n } from '#/translations';
import { AccountColumn, AccountPage } from '../common/AccountPage';
import { AccountScreenBase } from '../common/AccountScreenBase';
import { DeferredEditTextInput } from '../common/DeferredEditTextInput';
import { enterApp } from '../common/enterApp';
import { EmailField, FormBlock, PasswordField } from '../common/FormField';
import { SubmitButton } from '../common/FormPage';
import { checkForm, isNoEmail, type Rule } from '../common/formRules';
import type { SignInAnswer } from '../common/postSignIn';
import { ConsentDialog } from './ConsentDialog';
import * as module from './reducer';
import { SocialButtons } from './SocialButtons';

const { screens } = NamespaceRegistry;
const isAndroid = system.os === 'android';

type Form = { email: string; password: string };
const rules: Rule<Form>[] = [
  ['inputInvalidEmailNote', ({ email }) => isNoEmail(email)],
  ['invalidEmailLength', ({ email }) => email.length >= 50],
  ['inputPasswordNote', ({ password }) => !password],
];

type Props = ScreenProps<typeof module.INITIAL_STATE, typeof module.Actions> & { superAdmin: boolean };

class LoginScreenView extends AccountScreenBase<Props, Form & { showPrivacy: boolean }> {
  override state = {
    email: NavigationService.getNavParams<{ email: string }>(this.props).email ?? '',
    password: '',
    showPrivacy: false,
  };

  /** What waits for the consent. */
  private consentCallback?: () => void;

  override get routeName() {
    return screens.account.login;
  }

  override get reducer() {
    return module.reducer;
  }

  override get actionHandlers(): ActionHandlers<Props> {
    const ends = { done: this.enter, error: this.refuse };
    return Object.fromEntries(Object.values(module.LoginActionTypes).map(({ ASYNC }) => [ASYNC, ends]));
  }

  override componentDidMount() {
    super.componentDidMount();
    const { GOOGLE_WEB_CLIENT_ID: webClientId, GOOGLE_IOS_CLIENT_ID: iosClientId } = AppConfig;
    google.configure({ webClientId, ...(!isAndroid && { iosClientId }), offlineAccess: false });
    if (isAndroid) this.showPrivacy();
  }

  /** Whoever comes back with a new password finds the address filled in. */
  override componentDidUpdate(previous: Props) {
    super.componentDidUpdate(previous);
    const passed = NavigationService.getNavParams<{ email: string }>(this.props);
    if (passed.email && passed !== NavigationService.getNavParams(previous))
      this.setState({ email: passed.email });
  }

  private enter = ({ data }: ExecutedAction, { superAdmin }: Props) => {
    // An earlier attempt may have failed.
    toastHost.hide();
    const { language } = (data as SignInAnswer).user;
    if (typeof language === 'string' && language) {
      const log = (error: unknown) => Logger.log(error);
      StorageEngine(AppConfig.LANGUAGE_SETTING).save(language).catch(log);
      i18n.changeLanguage(language).catch(log);
    }
    if (superAdmin)
      NavigationService.navigateByAction(this, NavigationActionKind.RESET, screens.admin.default);
    else enterApp();
  };

  private refuse = ({ error }: ExecutedAction) => {
    // A social account without an address needs one before it can come in.
    if (error?.code === CODES.MISSING_EMAIL)
      NavigationService.navigateToPage(this, screens.account.bindMail, { userScope: error.data });
    else this.displayError(error);
  };

  private submit = () => {
    const { email, password } = this.state;
    const show = (text: string) => ToastHelper.danger(this.props.t(text));
    if (!checkForm(this.state, rules, show)) return;
    this.props.loginAsync(email, password);
  };

  showPrivacy(callback?: () => void) {
    if (this.consentCallback) return;
    this.consentCallback = callback;
    this.setState({ showPrivacy: true });
  }

  private endConsent() {
    const callback = this.consentCallback;
    this.consentCallback = undefined;
    this.setState({ showPrivacy: false });
    return callback;
  }

  renderPrivacy() {
    return (
      <ConsentDialog
        onCancel={() => {
          this.endConsent();
          if (isAndroid) appLife.exit();
        }}
        onAccept={() => this.endConsent()?.()}
      />
    );
  }

  override renderScreen() {
    const { t } = this.props;
    const { email, password, showPrivacy } = this.state;
    const isSigningIn = Object.values(module.LoginActionTypes).some(({ ASYNC }) =>
      this.isActionExecuting(ASYNC),
    );
    return (
      <AccountPage>
        <StatusBar barStyle="dark-content" />
        <AccountColumn style={styles.content}>
          <SiteLogo height={0.14 * AppSizes.screen.height} />
          <Text accessibilityRole="header" style={styles.siteName}>
            {t('siteName')}
          </Text>
          <FormBlock onSubmit={this.submit}>
            <EmailField
              label={t('plzInputEmail')}
              input={DeferredEditTextInput}
              value={email}
              onChangeText={(text) => this.setState({ email: text })}
            />
            <PasswordField
              label={t('plzInputPassword')}
              value={password}
              onChangeText={(text) => this.setState({ password: text })}
              last
            />
          </FormBlock>
          <Button
            kind="plain"
            title={t('forgetPassword')}
            style={styles.forget}
            textStyle={styles.quiet}
            onPress={() => NavigationService.navigateToPage(this, screens.account.forgetpassword, { email })}
          />
          <SubmitButton
            title={t('login')}
            isLoading={this.isActionExecuting(module.LoginActionTypes.login.ASYNC)}
            style={styles.login}
            onPress={this.submit}
          />
          <Button
            kind="plain"
            title={t('registerNow')}
            textStyle={styles.link}
            onPress={() => NavigationService.navigateToPage(this, screens.account.register)}
          />
          {!AppConfig.IS_APP_UNDER_REVIEW && <SocialButtons {...this.props} />}
        </AccountColumn>
        {isSigningIn && <LoadingView text={t('logining')} barStyle="dark-content" barColor="#fff" />}
        {showPrivacy && this.renderPrivacy()}
      </AccountPage>
    );
  }
}

export const LoginScreen = connectScreen(LoginScreenView, module, {
  mapState: ({ session }) => ({ superAdmin: session.superAdmin }),
});

const styles = StyleSheet.create({
  content: {
    paddingTop: (isAndroid ? 0.12 : 0.18) * AppSizes.screen.height,
    paddingHorizontal: 28,
  },
  siteName: {
    marginTop: 0.01 * AppSizes.screen.height,
    marginBottom: 0.033 * AppSizes.screen.height,
    textAlign: 'center',
    color: AppColors.headingPrimary,
    fontSize: 24,
    lineHeight: 30,
    fontWeight: '700',
  },
  forget: { alignSelf: 'flex-end', paddingHorizontal: 4 },
  quiet: { color: '#5f6b78', fontSize: 14, fontWeight: '400' },
  link: { fontSize: 15, fontWeight: '500' },
  login: { marginTop: 4 },
});
