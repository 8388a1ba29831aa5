import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { checkForm, isWeakPassword, type Rule } from '#/components/form/formRules';
import { Button } from '#/components/ui/Button';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { TextInput } from '#/components/ui/TextInput';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import type { Passwords } from './ResetPasswordApi';
import { resetPassword } from './reducer';

const { me } = NamespaceRegistry.screens;
const { loadScreenView, changePassword } = resetPassword.steps;

const fields = [
  ['oldPwd', 'oldPassword'],
  ['newPwd', 'newPassword'],
  ['confirmPwd', 'confirmPassword'],
] as const;

const rules: Rule<Passwords>[] = [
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
    return on(changePassword, {
      done: () => {
        ToastHelper.success({ text: this.props.t('changePasswordSuccessfully'), duration: 3000 });
        setTimeout(() => NavigationService.navigateToPage(this, me.profileSetting), 500);
      },
      error: ({ error }) => this.displayAsyncActionError(error, 'changePasswordFailure'),
    });
  }

  private save = () => {
    const { t, changePasswordAsync } = this.props;
    if (checkForm(this.state, rules, (text) => ToastHelper.danger(t(text)))) changePasswordAsync(this.state);
  };

  override renderScreen() {
    const { t } = this.props;
    if (this.isActionExecuting(loadScreenView)) return <LoadingIndicator />;
    return (
      <>
        {fields.map(([name, label]) => (
          <TextInput
            key={name}
            secureTextEntry
            maxLength={14}
            placeholder={t(label)}
            value={this.state[name]}
            onChangeText={(text) => this.setState({ ...this.state, [name]: text })}
          />
        ))}
        <Button title={t('save')} onPress={this.save} />
      </>
    );
  }
}

export const ResetPasswordScreen = connectScreen(ResetPasswordScreenView, resetPassword);
