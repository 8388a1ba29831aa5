import { StyleSheet, View } from 'react-native';

import { CODES } from '#/common/Constants';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { CodeField, newCountdown } from '#/components/form/CodeField';
import { DeferredEditTextInput } from '#/components/form/DeferredEditTextInput';
import { FieldWithProblem, Form, SubmitButton } from '#/components/form/Form';
import { EmailField, FormBlock, FormField, PasswordField } from '#/components/form/FormField';
import { FormNote } from '#/components/form/FormNote';
import { FormPage } from '#/components/form/FormPage';
import { isNoEmail, isWeakPassword, type Rule } from '#/components/form/formRules';
import { PhotoField } from '#/components/form/PhotoField';
import { Button } from '#/components/ui/Button';
import { CheckBox } from '#/components/ui/CheckBox';
import { openSitePage } from '#/components/ui/openSitePage';
import { Text } from '#/components/ui/Text';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import type { TextKey } from '#/translations/keys';
import { AccountScreenBase } from '../common/AccountScreenBase';
import { type AccountVO, register } from './reducer';

const { account } = NamespaceRegistry.screens;
const { uploadImageToServer, sendVerifyCode } = register.steps;

const formRules: Rule<AccountVO, TextKey<'screens.account.register'>>[] = [
  ['inputInvalidEmailNote', ({ email }) => isNoEmail(email)],
  ['invalidEmailLength', ({ email }) => email.length >= 50],
  ['verificationCodeIsRequired', ({ verificationCode }) => !verificationCode],
  ['inputFirstNameNote', ({ firstName }) => !firstName],
  ['firstNameSpace', ({ firstName }) => !firstName.trim()],
  ['invalidNameLength', ({ firstName }) => firstName.trimEnd().length >= 20],
  ['inputPasswordNote', ({ password }) => !password],
  ['inputInvalidPasswordNote', ({ password }) => isWeakPassword(password)],
  ['passwordNotEqualNote', ({ password, confirmPassword }) => confirmPassword !== password],
  ['checkTermFirst', ({ isCheckedTerm }) => !isCheckedTerm, 'isCheckedTerm'],
  ['inputInvalidParentEmailNote', ({ reportEmails }) => reportEmails !== '' && isNoEmail(reportEmails)],
];

/** A code may be asked for with one character more than the form takes. */
const codeRules: Rule<AccountVO, TextKey<'screens.account.register'>>[] = [
  ['inputInvalidEmailNote', ({ email }) => isNoEmail(email)],
  ['invalidEmailLength', ({ email }) => email.length > 50],
];

const countdown = newCountdown();
const goToLogin = () => NavigationService.navigateToPage(null, account.login);

type Props = PropsOf<typeof register>;

class RegisterScreenView extends AccountScreenBase<Props> {
  override get actionHandlers() {
    const { t, hideSendSuccessfulMsg } = this.props;
    return {
      ...on(register.steps.register, {
        done: () => ToastHelper.success(t('successRegister')),
        error: ({ error }) => this.displayError(error),
      }),
      ...on(uploadImageToServer, {
        done: () => ToastHelper.success(t('successUploadImage')),
        error: ({ error }) => this.displayError(error),
      }),
      ...on(sendVerifyCode, {
        done: () => hideSendSuccessfulMsg({ isShown: true }),
        error: ({ error }) =>
          this.displayError(
            error.code === CODES.EXIST_ACCOUNT ? { message: t('existAccountPleaseLogin') } : error,
          ),
      }),
    };
  }

  override renderScreen() {
    const { t, localState, changeSettings, uploadImageToServerAsync, closeCountDown } = this.props;
    const { registerAsync, sendVerifyCodeAsync } = this.props;
    const { accountVO, showSuccessfulMsg } = localState;
    const { email, isCheckedTerm } = accountVO;
    const isSending = this.isActionExecuting(register.steps.register);
    const tick = () => changeSettings({ isCheckedTerm: !isCheckedTerm });
    return (
      <FormPage isOnSky title={t('emailReigstration')} onBack={goToLogin}>
        <PhotoField
          image={accountVO.image}
          onPick={(file) => uploadImageToServerAsync(file)}
          onRemove={() => changeSettings({ image: '', photoServerPath: '' })}
        />
        <Form t={t} values={accountVO} rules={formRules} isSending={isSending} onSubmit={registerAsync}>
          <FormBlock>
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
              isSending={this.isActionExecuting(sendVerifyCode)}
              rules={codeRules}
              messageTime={15_000}
              onSend={() => sendVerifyCodeAsync({ email, ignoreExistingAccount: false })}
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
          <FieldWithProblem name="isCheckedTerm">
            <View style={styles.terms}>
              <CheckBox checked={isCheckedTerm} accessibilityLabel={t('agreeTo')} onPress={tick} />
              {/* Without a role an iPhone takes all of it for one link, and hides the two within. */}
              <Text look="note" accessibilityRole="text" style={styles.agree} onPress={tick}>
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
          </FieldWithProblem>
          <SubmitButton title={t('register')} />
        </Form>
        <Button kind="plain" title={t('loginNote')} style={styles.login} onPress={goToLogin} />
      </FormPage>
    );
  }
}

export const RegisterScreen = connectScreen(RegisterScreenView, register);

const styles = StyleSheet.create({
  terms: { flexDirection: 'row', alignItems: 'center', marginTop: AppSizes.paddingSml },
  agree: { flex: 1, marginLeft: -10 },
  link: { color: AppColors.link, fontWeight: '500' },
  // The sentence needs the whole width of a small phone.
  login: { paddingHorizontal: 0 },
});
