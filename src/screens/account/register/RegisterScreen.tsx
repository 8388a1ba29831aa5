import { StyleSheet, View } from 'react-native';

import { CODES } from '#/common/Constants';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors } from '#/common/theme';
import type { ActionHandlers } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { Button } from '#/components/ui/Button';
import { CheckBox } from '#/components/ui/CheckBox';
import { Text } from '#/components/ui/Text';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import { AccountScreenBase } from '../common/AccountScreenBase';
import { CodeField, newCountdown } from '../common/CodeField';
import { DeferredEditTextInput } from '../common/DeferredEditTextInput';
import { enterApp } from '../common/enterApp';
import { EmailField, FormBlock, FormField, PasswordField } from '../common/FormField';
import { FormNote, FormPage, SubmitButton } from '../common/FormPage';
import { checkForm, isNoEmail, isWeakPassword, type Rule } from '../common/formRules';
import { openSitePage } from '../common/openSitePage';
import { PhotoField } from './PhotoField';
import * as module from './reducer';

const { account } = NamespaceRegistry.screens;
const { register, uploadImageToServer, sendVerifyCode } = module.RegisterActionTypes;

const formRules: Rule<module.AccountVO>[] = [
  ['inputInvalidEmailNote', ({ email }) => isNoEmail(email)],
  ['invalidEmailLength', ({ email }) => email.length >= 50],
  ['verificationCodeIsRequired', ({ verificationCode }) => !verificationCode],
  ['inputFirstNameNote', ({ firstName }) => !firstName],
  ['firstNameSpace', ({ firstName }) => /\s$/.test(firstName)],
  ['invalidNameLength', ({ firstName }) => firstName.length >= 20],
  ['inputPasswordNote', ({ password }) => !password],
  ['inputInvalidPasswordNote', ({ password }) => isWeakPassword(password)],
  ['passwordNotEqualNote', ({ password, confirmPassword }) => confirmPassword !== password],
  ['checkTermFirst', ({ isCheckedTerm }) => !isCheckedTerm],
  ['inputInvalidParentEmailNote', ({ reportEmails }) => reportEmails !== '' && isNoEmail(reportEmails)],
];

/** A code may be asked for with one character more than the form takes. */
const codeRules: Rule<string>[] = [
  ['inputInvalidEmailNote', isNoEmail],
  ['invalidEmailLength', (email) => email.length > 50],
];

const countdown = newCountdown();
const goToLogin = () => NavigationService.navigateToPage(null, account.login);

type Props = ScreenProps<typeof module.INITIAL_STATE, typeof module.Actions>;

class RegisterScreenView extends AccountScreenBase<Props> {
  override get routeName() {
    return account.register;
  }

  override get reducer() {
    return module.reducer;
  }

  override get actionHandlers(): ActionHandlers<Props> {
    const { t, hideSendSuccessfulMsg } = this.props;
    return {
      [register.ASYNC]: {
        done: () => {
          ToastHelper.success(t('successRegister'));
          setTimeout(enterApp, 200);
        },
        error: ({ error }) => this.displayError(error),
      },
      [uploadImageToServer.ASYNC]: {
        done: () => ToastHelper.success(t('successUploadImage')),
        error: ({ error }) => this.displayError(error),
      },
      [sendVerifyCode.ASYNC]: {
        done: () => hideSendSuccessfulMsg(true),
        error: ({ error }) =>
          this.displayError(
            error?.code === CODES.EXIST_ACCOUNT ? { message: t('existAccountPleaseLogin') } : error,
          ),
      },
    };
  }

  private _checkIfValidEmail = (email: string) => checkForm(email, codeRules, this.showText);

  private _checkIfHasInValidParams = (form: module.AccountVO) =>
    !checkForm(form, formRules, (text) => ToastHelper.danger(this.props.t(text)));

  private sendCode = () => {
    const { email } = this.props.localState.accountVO;
    if (this._checkIfValidEmail(email))
      this.props.sendVerifyCodeAsync({ email, ignoreExistingAccount: false });
  };

  private submit = () => {
    const { accountVO } = this.props.localState;
    if (!this._checkIfHasInValidParams(accountVO)) this.props.registerAsync({ vo: accountVO });
  };

  override renderScreen() {
    const { t, localState, changeSettings, uploadImageToServerAsync, closeCountDown } = this.props;
    const { accountVO, showSuccessfulMsg } = localState;
    const { email, isCheckedTerm } = accountVO;
    return (
      <FormPage title={t('emailReigstration')} onBack={goToLogin}>
        <PhotoField
          image={accountVO.image}
          onPick={(file) => uploadImageToServerAsync({ file })}
          onRemove={() => changeSettings({ image: '', photoServerPath: '' })}
        />
        <FormBlock onSubmit={this.submit}>
          <EmailField
            label={t('email')}
            input={DeferredEditTextInput}
            value={email}
            onChangeText={(text) => changeSettings({ email: text })}
          />
          <CodeField
            t={t}
            value={accountVO.verificationCode}
            onChangeText={(verificationCode) => changeSettings({ verificationCode })}
            countdown={countdown}
            localState={localState}
            isSending={this.isActionExecuting(sendVerifyCode.ASYNC)}
            onSend={this.sendCode}
            closeCountDown={closeCountDown}
          />
          <EmailField
            icon="people-outline"
            label={t('parentEmail')}
            input={DeferredEditTextInput}
            value={accountVO.reportEmails}
            onChangeText={(reportEmails) => changeSettings({ reportEmails })}
          />
          <FormField
            icon="person-outline"
            label={t('firstName')}
            maxLength={20}
            value={accountVO.firstName}
            onChangeText={(firstName) => changeSettings({ firstName })}
          />
          <PasswordField
            label={t('password')}
            value={accountVO.password}
            onChangeText={(password) => changeSettings({ password })}
          />
          <PasswordField
            label={t('confirmPassword')}
            value={accountVO.confirmPassword ?? ''}
            onChangeText={(confirmPassword) => changeSettings({ confirmPassword })}
            last
          />
        </FormBlock>
        {showSuccessfulMsg && <FormNote text={t('sentCodeSuccessfully', { email })} />}
        <View style={styles.terms}>
          <CheckBox
            checked={isCheckedTerm}
            accessibilityLabel={t('agreeTo')}
            onPress={() => changeSettings({ isCheckedTerm: !isCheckedTerm })}
          />
          <Text style={styles.agree}>
            {t('agreeTo')}
            <Text accessibilityRole="link" style={styles.link} onPress={() => openSitePage('privacy')}>
              {t('privacy')}
            </Text>
            {t('and')}
            <Text accessibilityRole="link" style={styles.link} onPress={() => openSitePage('terms')}>
              {t('termAndCondition')}
            </Text>
          </Text>
        </View>
        <SubmitButton
          title={t('register')}
          isLoading={this.isActionExecuting(register.ASYNC)}
          onPress={this.submit}
        />
        <Button
          kind="plain"
          title={t('loginNote')}
          style={styles.login}
          textStyle={styles.loginText}
          onPress={goToLogin}
        />
      </FormPage>
    );
  }
}

export const RegisterScreen = connectScreen(RegisterScreenView, module);

const styles = StyleSheet.create({
  terms: { flexDirection: 'row', alignItems: 'center', marginTop: 8 },
  agree: { flex: 1, marginLeft: -8, color: '#4d555e', fontSize: 14, lineHeight: 20 },
  link: { color: AppColors.action, fontWeight: '500' },
  // The sentence needs the whole width of a small phone.
  login: { paddingHorizontal: 0 },
  loginText: { fontSize: 15, fontWeight: '500' },
});
