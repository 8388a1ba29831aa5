import { CODES } from '#/common/Constants';
import type { ApiError } from '#/common/callbacks';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { CodeField, newCountdown } from '#/components/form/CodeField';
import { EmailField, FormBlock } from '#/components/form/FormField';
import { FormNote } from '#/components/form/FormNote';
import { checkForm, emailRules } from '#/components/form/formRules';
import { SubmitButton } from '#/components/form/SubmitButton';
import { NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';
import type { LinkRequest } from '#/services/session/AccountService';
import { AccountScreenBase } from '../common/AccountScreenBase';
import { FormPage } from '../common/FormPage';
import { bindMail } from './reducer';

const { sendVerifyCode, bindEmail, linkToExistAccount } = bindMail.steps;

/** The texts of the platforms by the service's numbers; any other number is WeChat's. */
const platforms: Record<number, string> = { 1: 'facebook', 2: 'google' };

const countdown = newCountdown();

type Props = PropsOf<typeof bindMail>;

/** Gives a social account the e-mail address that it needs here. */
class BindMailScreenView extends AccountScreenBase<Props> {
  private userScope = this.params.userScope;
  private takeQuestionBack = () => {};

  override get actionHandlers() {
    const done = () => this.displayInfo({ message: this.props.t('bindEmailSuccess') });
    const error = this._handleBindEmailAsyncActionError;
    return {
      ...on(sendVerifyCode, {
        done: () => this.props.changeSettings({ showSuccessfulMsg: true }),
        error,
      }),
      ...on(bindEmail, { done, error }),
      ...on(linkToExistAccount, { done, error: (action) => this.displayError(action.error) }),
    };
  }

  private _checkIfValidEmail = (email?: string) => checkForm(email, emailRules, this.showText);

  private _handleSubmit = () => {
    const { email, verificationCode: code } = this.props.localState;
    if (!code) this.showText('verificationCodeIsRequired');
    else if (this._checkIfValidEmail(email))
      this.props.bindEmailAsync({ userScope: this.userScope, email, code });
  };

  override componentWillUnmount() {
    this.takeQuestionBack();
    super.componentWillUnmount();
  }

  /** An address that has an account can be linked to it. */
  private _handleBindEmailAsyncActionError = ({ error }: { error: ApiError }) => {
    if (error.code !== CODES.EXIST_ACCOUNT) {
      this.displayError(error);
      return;
    }
    const { t } = this.props;
    const request = error.data as LinkRequest | undefined;
    const platform = t(platforms[request?.userScope?.platform ?? 0] ?? 'wechat');
    this.takeQuestionBack = showAlert('', t('areYouSureToBindThirdPartyAccountToExistEmail', { platform }), [
      { text: t('yes'), onPress: () => this._handleLinkToExistingAccount(request) },
      { text: t('no'), style: 'cancel' },
    ]);
  };

  private _handleLinkToExistingAccount = (request?: LinkRequest) => {
    if (!request?.code) this.showText('verificationCodeIsRequired');
    else if (this._checkIfValidEmail(request.email)) this.props.linkToExistAccountAsync(request);
  };

  override renderScreen() {
    const { t, localState, changeSettings, sendVerifyCodeAsync, closeCountDown } = this.props;
    const { email, verificationCode, showSuccessfulMsg } = localState;
    const isSending = this.isActionExecuting(bindEmail) || this.isActionExecuting(linkToExistAccount);
    return (
      <FormPage title={t('bindEmail')} onBack={NavigationService.goBack}>
        <FormBlock onSubmit={this._handleSubmit} isSending={isSending}>
          <EmailField
            label={t('inputEmail')}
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
            onSend={() => {
              if (this._checkIfValidEmail(email)) sendVerifyCodeAsync({ email, ignoreExistingAccount: true });
            }}
            closeCountDown={closeCountDown}
            last
          />
        </FormBlock>
        <FormNote text={showSuccessfulMsg ? t('sentCodeSuccessfully', { email }) : t('noteMessage')} />
        <SubmitButton title={t('submit')} isLoading={isSending} onPress={this._handleSubmit} />
      </FormPage>
    );
  }
}

export const BindMailScreen = connectScreen(BindMailScreenView, bindMail);
