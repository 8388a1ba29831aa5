import { useState } from 'react';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { Form, SubmitButton } from '#/components/form/Form';
import { FormBlock, FormField, PasswordField, withoutSpaces } from '#/components/form/FormField';
import { FormNote } from '#/components/form/FormNote';
import { FormPage } from '#/components/form/FormPage';
import { Button } from '#/components/ui/Button';
import { NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';

const goToLogin = () => NavigationService.navigateToPage(null, NamespaceRegistry.screens.account.login);

/** A draft of the form for a new password. Nothing leads here. */
export function VerifyMailScreen() {
  const [code, setCode] = useState('');
  const [password, setPassword] = useState('');
  const [confirmPassword, setConfirmPassword] = useState('');
  return (
    <FormPage isOnSky title="Forgetpassword" onBack={goToLogin}>
      <Form t={String} values={{}} onSubmit={goToLogin}>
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
        <SubmitButton title="Submit" />
      </Form>
    </FormPage>
  );
}
