import { useState } from 'react';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { FormBlock, FormField, PasswordField, withoutSpaces } from '#/components/form/FormField';
import { FormNote } from '#/components/form/FormNote';
import { SubmitButton } from '#/components/form/SubmitButton';
import { Button } from '#/components/ui/Button';
import { NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';
import { FormPage } from '../common/FormPage';

const goToLogin = () => NavigationService.navigateToPage(null, NamespaceRegistry.screens.account.login);

/** A draft of the form for a new password. Nothing leads here. */
export function VerifyMailScreen() {
  const [code, setCode] = useState('');
  const [password, setPassword] = useState('');
  const [confirmPassword, setConfirmPassword] = useState('');
  return (
    <FormPage title="Forgetpassword" onBack={goToLogin}>
      <FormBlock>
        <FormField
          icon="shield-checkmark-outline"
          label="Enter verification code"
          value={code}
          onChangeText={(text) => setCode(withoutSpaces(text))}
        >
          <Button small kind="light" title="59 s" onPress={() => showAlert('get verification code')} />
        </FormField>
        <PasswordField label="Please enter new password" value={password} onChangeText={setPassword} />
        <PasswordField
          label="confirm password"
          value={confirmPassword}
          onChangeText={setConfirmPassword}
          last
        />
      </FormBlock>
      <FormNote text="Mail sent to st***@tovira.test , please check." />
      <SubmitButton title="Submit" onPress={goToLogin} />
    </FormPage>
  );
}
