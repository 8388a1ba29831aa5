import { CODES } from '#/common/Constants';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { ActionHandlers } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { NavigationService } from '#/navigation/NavigationService';
import { AccountScreenBase } from '../common/AccountScreenBase';
import { CodeField, newCountdown } from '../common/CodeField';
import { DeferredEditTextInput } from '../common/DeferredEditTextInput';
import { EmailField, FormBlock, PasswordField } from '../common/FormField';
import { FormNote, FormPage, SubmitButton } from '../common/FormPage';
import { checkForm, emailRules, isWeakPassword, type Rule } from '../common/formRules';
import type { ResetRequest } from './ForgetPasswordService';
import * as module from './reducer';

const { account } = NamespaceRegistry.screens;
const { sendVerifyCode, resetPassword } = module.ForgetPasswordActionTypes;

const formRules: Rule<ResetRequest>[] = [
  ...emailRules.map(([text, isBroken]): Rule<ResetRequest> => [text, ({ email }) => isBroken(email)]),
  ['verificationCodeIsRequired', ({ verificationCode }) => !verificationCode],
  ['passwordIsRequired', ({ password }) => !password],
  ['conPasswordIsRequired', ({ confirmPassword }) => !confirmPassword],
  ['inputInvalidPasswordNote', ({ password }) => isWeakPassword(password)],
  ['passwordNotMatched', ({ password, confirmPassword }) => password !== confirmPassword],
];

const countdown = newCountdown();

type Props = ScreenProps<typeof module.INITIAL_STATE, typeof module.Actions>;

class ForgetPasswordScreenView extends AccountScreenBase<Props> {
  override get routeName() {
    return account.forgetpassword;
  }

  override get reducer() {
    return module.reducer;
  }

  override get actionHandlers(): ActionHandlers<Props> {
    const { t, changeSettings } = this.props;
    return {
      [sendVerifyCode.ASYNC]: {
        done: () => changeSettings({ showSuccessfulMsg: true }),
        error: ({ error }) =>
          this.displayError(
            error?.code === CODES.ACCOUNT_NOT_EXIST ? { message: t('accountNotExist') } : error,
          ),
      },
      [resetPassword.ASYNC]: {
        done: (_, { localState }) => {
          this.displayInfo({ message: t('resetPasswordSuccess') });
          NavigationService.navigateToPage(this, account.login, { email: localState.email });
        },
        error: ({ error }) => this.displayError(error),
      },
    };
  }

  override componentDidMount() {
    super.componentDidMount();
    const { email } = NavigationService.getNavParams<{ email: string }>(this.props);
    if (email) this.props.changeSettings({ email });
  }

  private _checkIfValidEmail = (email: string) => checkForm(email, emailRules, this.showText);
  private _checkIfValidForm = (form: ResetRequest) => checkForm(form, formRules, this.showText);

  private sendCode = () => {
    const { email } = this.props.localState;
    if (this._checkIfValidEmail(email)) this.props.sendVerifyCodeAsync({ email });
  };

  private submit = () => {
    const { email, verificationCode, password, confirmPassword } = this.props.localState;
    const vo = { email, verificationCode, password, confirmPassword };
    if (this._checkIfValidForm(vo)) this.props.resetPasswordAsync({ vo });
  };

  override renderScreen() {
    const { t, localState, changeSettings, closeCountDown } = this.props;
    const { email, verificationCode, password, confirmPassword, showSuccessfulMsg } = localState;
    return (
      <FormPage
        title={t('forgetpassword')}
        onBack={() => NavigationService.navigateToPage(this, account.login)}
      >
        <FormBlock onSubmit={this.submit}>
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
            isSending={this.isActionExecuting(sendVerifyCode.ASYNC)}
            onSend={this.sendCode}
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
        <SubmitButton
          title={t('submit')}
          isLoading={this.isActionExecuting(resetPassword.ASYNC)}
          onPress={this.submit}
        />
      </FormPage>
    );
  }
}

export const ForgetPasswordScreen = connectScreen(ForgetPasswordScreenView, module);
