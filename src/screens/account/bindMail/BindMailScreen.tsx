import { CODES } from '#/common/Constants';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { ActionHandlers } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';
import type { ExecutedAction } from '#/store/AsyncActionReducers';
import { AccountScreenBase } from '../common/AccountScreenBase';
import type { LinkRequest } from '../common/AccountService';
import { CodeField, newCountdown } from '../common/CodeField';
import { enterApp } from '../common/enterApp';
import { EmailField, FormBlock } from '../common/FormField';
import { FormNote, FormPage, SubmitButton } from '../common/FormPage';
import { checkForm, emailRules } from '../common/formRules';
import * as module from './reducer';

const { sendVerifyCode, bindEmail, linkToExistAccount } = module.BindMailActionTypes;

/** The texts of the platforms by the service's numbers; any other number is WeChat's. */
const platforms: Record<number, string> = { 1: 'facebook', 2: 'google' };

const countdown = newCountdown();

type Props = ScreenProps<typeof module.INITIAL_STATE, typeof module.Actions>;

/** Gives a social account the e-mail address that it needs here. */
class BindMailScreenView extends AccountScreenBase<Props> {
  private userScope = NavigationService.getNavParams<{ userScope: unknown }>(this.props).userScope;

  override get routeName() {
    return NamespaceRegistry.screens.account.bindMail;
  }

  override get reducer() {
    return module.reducer;
  }

  override get actionHandlers(): ActionHandlers<Props> {
    const done = () => {
      this.displayInfo({ message: this.props.t('bindEmailSuccess') });
      setTimeout(enterApp, 200);
    };
    const error = this._handleBindEmailAsyncActionError;
    return {
      [sendVerifyCode.ASYNC]: {
        done: () => this.props.changeSettings({ showSuccessfulMsg: true }),
        error,
      },
      [bindEmail.ASYNC]: { done, error },
      [linkToExistAccount.ASYNC]: { done, error: (action) => this.displayError(action.error) },
    };
  }

  private _checkIfValidEmail = (email?: string) => checkForm(email, emailRules, this.showText);

  private _handleSubmit = () => {
    const { email, verificationCode: code } = this.props.localState;
    if (!code) this.showText('verificationCodeIsRequired');
    else if (this._checkIfValidEmail(email))
      this.props.bindEmailAsync({ vo: { userScope: this.userScope, email, code } });
  };

  /** An address that has an account can be linked to it. */
  private _handleBindEmailAsyncActionError = ({ error }: ExecutedAction) => {
    if (error?.code !== CODES.EXIST_ACCOUNT) {
      this.displayError(error);
      return;
    }
    const { t } = this.props;
    const request = error.data as LinkRequest | undefined;
    const platform = t(platforms[request?.userScope?.platform ?? 0] ?? 'wechat');
    showAlert('', t('areYouSureToBindThirdPartyAccountToExistEmail', { platform }), [
      { text: t('yes'), onPress: () => this._handleLinkToExistingAccount(request) },
      { text: t('no'), style: 'cancel' },
    ]);
  };

  private _handleLinkToExistingAccount = (request?: LinkRequest) => {
    if (!request?.code) this.showText('verificationCodeIsRequired');
    else if (this._checkIfValidEmail(request.email)) this.props.linkToExistAccountAsync({ vo: request });
  };

  override renderScreen() {
    const { t, localState, changeSettings, sendVerifyCodeAsync, closeCountDown } = this.props;
    const { email, verificationCode, showSuccessfulMsg } = localState;
    return (
      <FormPage
        title={t('bindEmail')}
        onBack={() => NavigationService.navigateByAction(this, NavigationActionKind.BACK)}
      >
        <FormBlock onSubmit={this._handleSubmit}>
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
            isSending={this.isActionExecuting(sendVerifyCode.ASYNC)}
            onSend={() => {
              if (this._checkIfValidEmail(email)) sendVerifyCodeAsync({ email, ignoreExistingAccount: true });
            }}
            closeCountDown={closeCountDown}
            last
          />
        </FormBlock>
        <FormNote text={showSuccessfulMsg ? t('sentCodeSuccessfully', { email }) : t('noteMessage')} />
        <SubmitButton
          title={t('submit')}
          isLoading={this.isActionExecuting(bindEmail.ASYNC)}
          onPress={this._handleSubmit}
        />
      </FormPage>
    );
  }
}

export const BindMailScreen = connectScreen(BindMailScreenView, module);
