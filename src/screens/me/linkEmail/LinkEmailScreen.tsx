import { CODES } from '#/common/Constants';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { CodeField, newCountdown } from '#/components/form/CodeField';
import { Form, SubmitButton } from '#/components/form/Form';
import { EmailField, FormBlock } from '#/components/form/FormField';
import { FormNote } from '#/components/form/FormNote';
import { FormPage } from '#/components/form/FormPage';
import { isNoEmail, type Rule } from '#/components/form/formRules';
import { ToastHelper } from '#/components/ui/ToastHelper';
import type { TextKey } from '#/translations/keys';
import { LEAVING_DELAY, openSettings } from '../common/openSettings';
import { type EmailForm, linkEmail } from './reducer';

const { getVerifyCode, linkEmail: changeEmail } = linkEmail.steps;

type EmailRule = Rule<EmailForm, TextKey<'screens.me.linkEmail'>>;
const emailRules: EmailRule[] = [
  ['emptyEmailNote', ({ email }) => !email],
  ['invalidEmailNote', ({ email }) => isNoEmail(email)],
  ['invalidEmailLengthNote', ({ email }) => email.length > 50],
];
const formRules: EmailRule[] = [...emailRules, ['emptyVerifyCode', ({ code }) => !code]];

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

  override renderScreen() {
    const { t, localState, changeSettings, closeCountDown, getVerifyCodeAsync, linkEmailAsync } = this.props;
    const { email, code, showSuccessfulMsg } = localState;
    // Who taps twice would send it again before the settings come back.
    const isSending = this.isActionExecuting(changeEmail) || this.isActionDone(changeEmail);
    return (
      <FormPage title={t('linkEmail')} onBack={openSettings} isLoading={!this.isLoaded}>
        <Form
          t={t}
          values={{ email, code }}
          rules={formRules}
          isSending={isSending}
          onSubmit={(form) => linkEmailAsync(form, this.tellAnywhere)}
        >
          <FormBlock>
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
              rules={emailRules}
              onSend={() => getVerifyCodeAsync({ email })}
              closeCountDown={closeCountDown}
              last
            />
          </FormBlock>
          {showSuccessfulMsg && (
            <FormNote text={t('mailSentTo', { email: this.getExecutedAction(getVerifyCode)?.email })} />
          )}
          <SubmitButton title={t('linkEmail')} />
        </Form>
      </FormPage>
    );
  }
}

export const LinkEmailScreen = connectScreen(LinkEmailScreenView, linkEmail);
