import { StatusBar, StyleSheet } from 'react-native';

import { AppConfig } from '#/common/AppConfig';
import { CODES } from '#/common/Constants';
import type { ApiError } from '#/common/callbacks';
import { Logger } from '#/common/Logger';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { DeferredEditTextInput } from '#/components/form/DeferredEditTextInput';
import { Form, SubmitButton } from '#/components/form/Form';
import { FormColumn } from '#/components/form/FormColumn';
import { EmailField, FormBlock, PasswordField } from '#/components/form/FormField';
import { isNoEmail, type Rule } from '#/components/form/formRules';
import { SkyPage } from '#/components/form/SkyPage';
import { Button } from '#/components/ui/Button';
import { LoadingView } from '#/components/ui/LoadingView';
import { Text } from '#/components/ui/Text';
import { SiteLogo } from '#/images/SiteLogo';
import { NavigationService } from '#/navigation/NavigationService';
import { appLife } from '#/platform/appLife';
import { system } from '#/platform/system';
import { signIn } from '#/store/session/steps';
import type { SignInAnswer } from '#/store/session/types';
import { chooseLanguage } from '#/translations';
import type { TextKey } from '#/translations/keys';
import { bindMail } from '../bindMail/reducer';
import { AccountScreenBase } from '../common/AccountScreenBase';
import { forgetPassword } from '../forgetpassword/reducer';
import { register } from '../register/reducer';
import { ConsentDialog } from './ConsentDialog';
import { loginScreen } from './reducer';
import { SocialButtons } from './SocialButtons';

const { screens } = NamespaceRegistry;
const { login, wechatLogin, fbLogin, googleLogin } = signIn;
const isAndroid = system.os === 'android';

type Values = { email: string; password: string };
const rules: Rule<Values, TextKey<'screens.account.login'>>[] = [
  ['inputInvalidEmailNote', ({ email }) => isNoEmail(email)],
  ['invalidEmailLength', ({ email }) => email.length >= 50],
  ['inputPasswordNote', ({ password }) => !password],
];

/** Their forms are still filled for whoever looks at the sign-in in between. */
const neighbours = [register, forgetPassword, bindMail];

type Props = PropsOf<typeof loginScreen>;

class LoginScreenView extends AccountScreenBase<Props, Values & { showPrivacy: boolean }> {
  override state = {
    email: this.params.email ?? '',
    password: '',
    showPrivacy: isAndroid,
  };

  /** What waits for the consent. */
  private consentCallback?: () => void;

  override get actionHandlers() {
    const ends = { done: this.speakTheirLanguage, error: this.refuse };
    return { ...on(login, ends), ...on(wechatLogin, ends), ...on(fbLogin, ends), ...on(googleLogin, ends) };
  }

  override componentDidMount() {
    super.componentDidMount();
    for (const { reducer } of neighbours) reducer.register();
  }

  override componentWillUnmount() {
    for (const { reducer } of neighbours) reducer.unregister();
    super.componentWillUnmount();
  }

  /** Whoever comes back with a new password finds the address filled in. */
  override componentDidUpdate(previous: Props) {
    super.componentDidUpdate(previous);
    const passed = this.params;
    if (passed.email && passed !== NavigationService.getNavParams(previous))
      this.setState({ email: passed.email });
  }

  private speakTheirLanguage = ({ data }: { data: SignInAnswer }) => {
    const { language } = data.user;
    if (typeof language === 'string' && language) chooseLanguage(language).catch(Logger.log);
  };

  private refuse = ({ error }: { error: ApiError }) => {
    // A social account without an address needs one before it can come in.
    if (error.code === CODES.MISSING_EMAIL)
      NavigationService.navigateToPage(this, screens.account.bindMail, { userScope: error.data });
    else this.displayError(error);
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
          // Where the app can't close itself, the question stays.
          if (isAndroid) appLife.exit();
          else this.endConsent();
        }}
        onAccept={() => this.endConsent()?.()}
      />
    );
  }

  override renderScreen() {
    const { t, loginAsync } = this.props;
    const { email, password, showPrivacy } = this.state;
    const isSigningIn = Object.values(signIn).some((way) => this.isActionExecuting(way));
    return (
      <SkyPage>
        <StatusBar barStyle="dark-content" />
        <FormColumn style={[styles.content, isSigningIn && styles.waiting]}>
          <SiteLogo height={0.14 * AppSizes.screen.height} />
          <Text look="large" accessibilityRole="header" style={styles.siteName}>
            {t('siteName')}
          </Text>
          <Form
            t={t}
            values={this.state}
            rules={rules}
            isSending={isSigningIn}
            onSubmit={() => loginAsync(email, password)}
          >
            <FormBlock>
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
              textStyle={[TextLooks.note, styles.forgetText]}
              onPress={() =>
                NavigationService.navigateToPage(this, screens.account.forgetpassword, { email })
              }
            />
            <SubmitButton title={t('login')} style={styles.login} />
          </Form>
          <Button
            kind="plain"
            title={t('registerNow')}
            style={styles.register}
            onPress={() => NavigationService.navigateToPage(this, screens.account.register)}
          />
          {!AppConfig.IS_APP_UNDER_REVIEW && <SocialButtons {...this.props} />}
        </FormColumn>
        {isSigningIn && (
          <LoadingView text={t('logining')} barStyle="dark-content" barColor={AppColors.textWhite} />
        )}
        {showPrivacy && this.renderPrivacy()}
      </SkyPage>
    );
  }
}

export const LoginScreen = connectScreen(LoginScreenView, loginScreen);

const styles = StyleSheet.create({
  content: {
    paddingTop: (isAndroid ? 0.12 : 0.18) * AppSizes.screen.height,
    paddingHorizontal: 30,
  },
  siteName: {
    marginTop: 0.01 * AppSizes.screen.height,
    marginBottom: 0.033 * AppSizes.screen.height,
    textAlign: 'center',
    color: AppColors.headingPrimary,
  },
  forget: { alignSelf: 'flex-end', paddingHorizontal: 5 },
  forgetText: { fontWeight: '400' },
  login: { marginTop: 5 },
  // The sentence needs the whole width of a small phone.
  register: { paddingHorizontal: 0 },
  // Only the sign of waiting is to be read.
  waiting: { opacity: 0.35 },
});
