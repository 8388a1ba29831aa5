import { CODES } from '#/common/Constants';
import type { ApiError } from '#/common/callbacks';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { CodeField, newCountdown } from '#/components/form/CodeField';
import { Form, SubmitButton } from '#/components/form/Form';
import { EmailField, FormBlock } from '#/components/form/FormField';
import { FormNote } from '#/components/form/FormNote';
import { FormPage } from '#/components/form/FormPage';
import { checkForm, emailRules, type Rule } from '#/components/form/formRules';
import { NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';
import type { LinkRequest } from '#/services/session/AccountService';
import type { TextKey } from '#/translations/keys';
import { AccountScreenBase } from '../common/AccountScreenBase';
import { bindMail } from './reducer';

const { sendVerifyCode, bindEmail, linkToExistAccount } = bindMail.steps;

/** The texts of the platforms by the service's numbers; any other number is WeChat's. */
const platforms: Record<number, string> = { 1: 'facebook', 2: 'google' };

const rules: Rule<{ email?: string; verificationCode?: string }, TextKey<'screens.account.bindMail'>>[] = [
  ['verificationCodeIsRequired', ({ verificationCode }) => !verificationCode],
  ...emailRules,
];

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

  private _handleSubmit = () => {
    const { email, verificationCode: code } = this.props.localState;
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
    const { t, linkToExistAccountAsync } = this.props;
    const show = (text: string) => this.displayError({ message: t(text) });
    const isFine = checkForm({ email: request?.email, verificationCode: request?.code }, rules, show);
    if (request && isFine) linkToExistAccountAsync(request);
  };

  override renderScreen() {
    const { t, localState, changeSettings, sendVerifyCodeAsync, closeCountDown } = this.props;
    const { email, verificationCode, showSuccessfulMsg } = localState;
    const isSending = this.isActionExecuting(bindEmail) || this.isActionExecuting(linkToExistAccount);
    return (
      <FormPage isOnSky title={t('bindEmail')} onBack={NavigationService.goBack}>
        <Form
          t={t}
          values={localState}
          rules={rules}
          isSending={isSending}
          messageTime={15_000}
          onSubmit={this._handleSubmit}
        >
          <FormBlock>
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
              rules={emailRules}
              onSend={() => sendVerifyCodeAsync({ email, ignoreExistingAccount: true })}
              closeCountDown={closeCountDown}
              last
            />
          </FormBlock>
          <FormNote text={showSuccessfulMsg ? t('sentCodeSuccessfully', { email }) : t('noteMessage')} />
          <SubmitButton title={t('submit')} />
        </Form>
      </FormPage>
    );
  }
}

export const BindMailScreen = connectScreen(BindMailScreenView, bindMail);
