import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { Form, SubmitButton } from '#/components/form/Form';
import { FormBlock, PasswordField } from '#/components/form/FormField';
import { FormPage } from '#/components/form/FormPage';
import { isWeakPassword, type Rule } from '#/components/form/formRules';
import { ToastHelper } from '#/components/ui/ToastHelper';
import type { TextKey } from '#/translations/keys';
import { LEAVING_DELAY, openSettings } from '../common/openSettings';
import type { Passwords } from './ResetPasswordApi';
import { resetPassword } from './reducer';

const { changePassword } = resetPassword.steps;

const fields = [
  ['oldPwd', 'oldPassword'],
  ['newPwd', 'newPassword'],
  ['confirmPwd', 'confirmPassword'],
] as const;

const rules: Rule<Passwords, TextKey<'screens.me.resetPassword'>>[] = [
  ['newPasswordShouldNotBeNull', ({ newPwd }) => !newPwd],
  ['confirmPasswordShouldNotBeNull', ({ confirmPwd }) => !confirmPwd],
  ['inputInvalidNewPasswordNote', ({ newPwd }) => isWeakPassword(newPwd)],
  ['newPasswordInvalid', ({ newPwd, oldPwd }) => newPwd === oldPwd],
  ['passwordNotEqualNote', ({ newPwd, confirmPwd }) => newPwd !== confirmPwd],
];

/** Sets a new password. What is typed stays in the screen. */
class ResetPasswordScreenView extends BaseAuthorizedScreen<PropsOf<typeof resetPassword>, Passwords> {
  override state = { oldPwd: '', newPwd: '', confirmPwd: '' };

  override load() {
    this.props.loadScreenViewAsync();
  }

  override get actionHandlers() {
    const { t } = this.props;
    return on(changePassword, {
      done: () => {
        ToastHelper.success({ text: t('changePasswordSuccessfully'), duration: 3000 });
        this.onceSeen(openSettings, LEAVING_DELAY);
      },
      error: ({ error }) => this.displayAsyncActionError(error, 'changePasswordFailure'),
    });
  }

  override renderScreen() {
    const { t, changePasswordAsync } = this.props;
    // Who taps twice would send it again before the settings come back.
    const isSending = this.isActionExecuting(changePassword) || this.isActionDone(changePassword);
    return (
      <FormPage title={t('changePassword')} onBack={openSettings} isLoading={!this.isLoaded}>
        <Form
          t={t}
          values={this.state}
          rules={rules}
          isSending={isSending}
          onSubmit={(passwords) => changePasswordAsync(passwords, this.tellAnywhere)}
        >
          <FormBlock>
            {fields.map(([name, label], index) => (
              <PasswordField
                key={name}
                label={t(label)}
                value={this.state[name]}
                onChangeText={(text) => this.setState((before) => ({ ...before, [name]: text }))}
                last={index === fields.length - 1}
              />
            ))}
          </FormBlock>
          <SubmitButton title={t('save')} />
        </Form>
      </FormPage>
    );
  }
}

export const ResetPasswordScreen = connectScreen(ResetPasswordScreenView, resetPassword);
