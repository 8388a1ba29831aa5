import { CODES } from '#/common/Constants';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { CodeField, newCountdown } from '#/components/form/CodeField';
import { EmailField, FormBlock } from '#/components/form/FormField';
import { FormNote } from '#/components/form/FormNote';
import { checkForm, isNoEmail, type Rule } from '#/components/form/formRules';
import { SubmitButton } from '#/components/form/SubmitButton';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { FormPage } from '../common/FormPage';
import { LEAVING_DELAY, openSettings } from '../common/openSettings';
import { type EmailForm, linkEmail } from './reducer';

const { getVerifyCode, linkEmail: changeEmail } = linkEmail.steps;

const emailRules: Rule<EmailForm>[] = [
  ['emptyEmailNote', ({ email }) => !email],
  ['invalidEmailNote', ({ email }) => isNoEmail(email)],
  ['invalidEmailLengthNote', ({ email }) => email.length > 50],
];
const formRules: Rule<EmailForm>[] = [...emailRules, ['emptyVerifyCode', ({ code }) => !code]];

const countdown = newCountdown();

/** Gives the account another e-mail address, or its first. */
class LinkEmailScreenView extends BaseAuthorizedScreen<PropsOf<typeof linkEmail>> {
  override load() {
    this.props.loadScreenViewAsync();
  }

  override get actionHandlers() {
    const { t, changeSettings } = this.props;
    return {
      ...on(getVerifyCode, {
        done: () => changeSettings({ showSuccessfulMsg: true }),
        error: ({ error }) =>
          this.displayError(
            error.code === CODES.EXIST_ACCOUNT ? { message: t('existAccountPleaseChange') } : error,
          ),
      }),
      ...on(changeEmail, {
        done: () => {
          ToastHelper.success({ text: t('linkEmailSuccessfully'), duration: 3000 });
          this.onceSeen(openSettings, LEAVING_DELAY);
        },
        error: ({ error }) => this.displayAsyncActionError(error, 'linkEmailFailure'),
      }),
    };
  }

  private isFine = (rules: Rule<EmailForm>[]) =>
    checkForm(this.props.localState, rules, (text) => ToastHelper.danger(this.props.t(text)));

  private sendCode = () => {
    const { localState, getVerifyCodeAsync } = this.props;
    if (this.isFine(emailRules)) getVerifyCodeAsync({ email: localState.email });
  };

  private submit = () => {
    const { localState, linkEmailAsync } = this.props;
    const { email, code } = localState;
    if (this.isFine(formRules)) linkEmailAsync({ email, code });
  };

  override renderScreen() {
    const { t, localState, changeSettings, closeCountDown } = this.props;
    const { email, code, showSuccessfulMsg } = localState;
    const isSending = this.isActionExecuting(changeEmail);
    return (
      <FormPage title={t('linkEmail')} onBack={openSettings} isLoading={!this.isLoaded}>
        <FormBlock onSubmit={this.submit} isSending={isSending}>
          <EmailField
            label={t('enterEmail')}
            maxLength={undefined}
            value={email}
            onChangeText={(text) => changeSettings({ email: text })}
          />
          <CodeField
            t={t}
            value={code}
            onChangeText={(text) => changeSettings({ code: text })}
            countdown={countdown}
            localState={localState}
            isSending={this.isActionExecuting(getVerifyCode)}
            onSend={this.sendCode}
            closeCountDown={closeCountDown}
            last
          />
        </FormBlock>
        {showSuccessfulMsg && (
          <FormNote text={t('mailSentTo', { email: this.getExecutedAction(getVerifyCode)?.email })} />
        )}
        <SubmitButton title={t('linkEmail')} isLoading={isSending} onPress={this.submit} />
      </FormPage>
    );
  }
}

export const LinkEmailScreen = connectScreen(LinkEmailScreenView, linkEmail);
