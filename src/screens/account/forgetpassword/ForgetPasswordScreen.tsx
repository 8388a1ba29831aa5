import { CODES } from '#/common/Constants';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { CodeField, newCountdown } from '#/components/form/CodeField';
import { DeferredEditTextInput } from '#/components/form/DeferredEditTextInput';
import { Form, SubmitButton } from '#/components/form/Form';
import { EmailField, FormBlock, PasswordField } from '#/components/form/FormField';
import { FormNote } from '#/components/form/FormNote';
import { FormPage } from '#/components/form/FormPage';
import { emailRules, isWeakPassword, type Rule } from '#/components/form/formRules';
import { NavigationService } from '#/navigation/NavigationService';
import type { TextKey } from '#/translations/keys';
import { AccountScreenBase } from '../common/AccountScreenBase';
import type { ResetRequest } from './ForgetPasswordService';
import { forgetPassword } from './reducer';

const { account } = NamespaceRegistry.screens;
const { sendVerifyCode, resetPassword } = forgetPassword.steps;

const formRules: Rule<ResetRequest, TextKey<'screens.account.forgetpassword'>>[] = [
  ...emailRules,
  ['verificationCodeIsRequired', ({ verificationCode }) => !verificationCode],
  ['passwordIsRequired', ({ password }) => !password],
  ['conPasswordIsRequired', ({ confirmPassword }) => !confirmPassword],
  ['inputInvalidPasswordNote', ({ password }) => isWeakPassword(password)],
  ['passwordNotMatched', ({ password, confirmPassword }) => password !== confirmPassword],
];

const countdown = newCountdown();

type Props = PropsOf<typeof forgetPassword>;

class ForgetPasswordScreenView extends AccountScreenBase<Props> {
  override get actionHandlers() {
    const { t, changeSettings } = this.props;
    return {
      ...on(sendVerifyCode, {
        done: () => changeSettings({ showSuccessfulMsg: true }),
        error: ({ error }) =>
          this.displayError(
            error.code === CODES.ACCOUNT_NOT_EXIST ? { message: t('accountNotExist') } : error,
          ),
      }),
      ...on(resetPassword, {
        done: () => {
          this.displayInfo({ message: t('resetPasswordSuccess') });
          NavigationService.navigateToPage(this, account.login, { email: this.props.localState.email });
          changeSettings({ verificationCode: '', password: '', confirmPassword: '' });
        },
        error: ({ error }) => this.displayError(error),
      }),
    };
  }

  override componentDidMount() {
    super.componentDidMount();
    const { email } = this.params;
    if (email) this.props.changeSettings({ email });
  }

  override renderScreen() {
    const { t, localState, changeSettings, closeCountDown, sendVerifyCodeAsync, resetPasswordAsync } =
      this.props;
    const { email, verificationCode, password, confirmPassword, showSuccessfulMsg } = localState;
    const isSending = this.isActionExecuting(resetPassword);
    return (
      <FormPage
        isOnSky
        title={t('forgetpassword')}
        onBack={() => NavigationService.navigateToPage(this, account.login)}
      >
        <Form
          t={t}
          values={{ email, verificationCode, password, confirmPassword }}
          rules={formRules}
          isSending={isSending}
          messageTime={15_000}
          onSubmit={(request) => resetPasswordAsync(request, this.tellAnywhere)}
        >
          <FormBlock>
            <EmailField
              label={t('inputEmail')}
              input={DeferredEditTextInput}
              value={email}
              onChangeText={(text) => changeSettings({ email: text })}
            />
            <CodeField
              t={t}
              value={verificationCode}
              onChangeText={(text) => changeSettings({ verificationCode: text })}
              countdown={countdown}
              localState={localState}
              isSending={this.isActionExecuting(sendVerifyCode)}
              rules={emailRules}
              onSend={() => sendVerifyCodeAsync({ email })}
              closeCountDown={closeCountDown}
            />
            <PasswordField
              label={t('enterNewPassword')}
              value={password}
              onChangeText={(text) => changeSettings({ password: text })}
            />
            <PasswordField
              label={t('confirmPassword')}
              value={confirmPassword}
              onChangeText={(text) => changeSettings({ confirmPassword: text })}
              last
            />
          </FormBlock>
          {showSuccessfulMsg && <FormNote text={t('sentCodeSuccessfully', { email })} />}
          <SubmitButton title={t('submit')} />
        </Form>
      </FormPage>
    );
  }
}

export const ForgetPasswordScreen = connectScreen(ForgetPasswordScreenView, forgetPassword);
