import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { plainDigits } from '#/common/utils/digits';
import { CodeField, newCountdown } from '#/components/form/CodeField';
import { FieldWithProblem, Form, SubmitButton } from '#/components/form/Form';
import { FormColumn } from '#/components/form/FormColumn';
import { FormBlock, FormField, FormRow } from '#/components/form/FormField';
import type { Rule } from '#/components/form/formRules';
import { sitePage } from '#/components/ui/openSitePage';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { NavigationService } from '#/navigation/NavigationService';
import { countryName } from '#/platform/countryNames';
import { Icon } from '#/platform/icons';
import type { Country, PhoneNumber } from '#/services/rooms/RoomApi';
import { i18n } from '#/translations';
import type { TextKey, Translation } from '#/translations/keys';

const { plazzo } = NamespaceRegistry.screens;

type Props = {
  t: Translation<'screens.plazzo.createRoom'>['t'];
  country: Country;
  countDownStarted: boolean;
  isSending: boolean;
  /** Why the service has refused. */
  error: string;
  /** The number or the code isn't any more what was refused. */
  onType: () => void;
  onGetCode: (number: PhoneNumber) => void;
  onApply: (fields: PhoneNumber & { verifyCode: string }) => void;
  closeCountDown: () => void;
};

type Values = { phone: string; verifyCode: string };
const phoneRules: Rule<Values, TextKey<'screens.plazzo.createRoom'>>[] = [
  ['Please input phone number!', ({ phone }) => !phone, 'phone'],
];
const rules: Rule<Values, TextKey<'screens.plazzo.createRoom'>>[] = [
  ...phoneRules,
  ['Please input verification code!', ({ phone, verifyCode }) => !!phone && !verifyCode, 'verifyCode'],
];

/** A room belongs to a phone number: a code that arrives there opens it. */
export function CreateRoomForm({ t, country, error, onType, onGetCode, onApply, ...code }: Props) {
  const { isSending, countDownStarted, closeCountDown } = code;
  const [phone, setPhone] = useState('');
  const [vcode, setVcode] = useState('');
  const [countdown] = useState(newCountdown);

  const typeInto = (set: (text: string) => void) => (text: string) => {
    set(text);
    onType();
  };
  const values = { phone: plainDigits(phone.trim()), verifyCode: vcode };
  return (
    <FormColumn style={styles.column}>
      <Form t={t} values={values} rules={rules} onSubmit={() => onApply({ ...country, ...values })}>
        {/* All that is wrong stands between the fields and the button. */}
        <FieldWithProblem name="phone">
          <FieldWithProblem name="verifyCode" problem={error}>
            <FormBlock>
              <FormRow
                icon="earth-outline"
                onPress={() => NavigationService.navigateToPage(null, plazzo.chooseRegion)}
              >
                <Text look="body" style={styles.label}>
                  {t('country/Region')}
                </Text>
                <Text look="body" numberOfLines={2} style={styles.country}>
                  {countryName(country.countryCode, i18n.language)}
                </Text>
                <Icon name="chevron-forward" size={18} color={AppColors.outline} />
              </FormRow>
              <FormField
                icon="call-outline"
                label={t('inputPhoneNumber')}
                keyboardType="number-pad"
                maxLength={32}
                value={phone}
                onChangeText={typeInto(setPhone)}
                before={
                  <View style={styles.dialled}>
                    <Text look="body">{`+${country.isoCode}`}</Text>
                  </View>
                }
              />
              <CodeField
                t={(key) => t(key === 'enterCode' ? 'inputVerifyCode' : key)}
                keyboardType="number-pad"
                maxLength={32}
                value={vcode}
                onChangeText={typeInto(setVcode)}
                countdown={countdown}
                restText={(time) => t('{{time}} s retry', { time })}
                localState={{ countDownStarted }}
                isSending={isSending}
                rules={phoneRules}
                onSend={() => onGetCode({ ...country, phone: values.phone })}
                closeCountDown={closeCountDown}
                last
              />
            </FormBlock>
          </FieldWithProblem>
        </FieldWithProblem>
        <SubmitButton title={t('applyNow')} />
      </Form>
      <Touchable
        accessibilityRole="link"
        style={styles.terms}
        onPress={() =>
          NavigationService.navigateToPage(null, plazzo.webView, {
            title: t('agreement'),
            url: sitePage('terms'),
          })
        }
      >
        <Text look="note" style={styles.centred}>
          {t('applyImplyAgree')}
          <Text style={styles.link}>{t('agreement')}</Text>
        </Text>
      </Touchable>
    </FormColumn>
  );
}

const styles = StyleSheet.create({
  column: { padding: AppSizes.padding },
  label: { color: AppColors.textQuiet },
  country: { flex: 1, marginHorizontal: AppSizes.paddingSml, textAlign: 'right' },
  dialled: {
    marginRight: AppSizes.paddingSml,
    paddingRight: AppSizes.paddingSml,
    borderRightWidth: StyleSheet.hairlineWidth,
    borderRightColor: AppColors.border,
  },
  terms: { alignItems: 'center', justifyContent: 'center', minHeight: AppSizes.touch },
  centred: { textAlign: 'center' },
  link: { color: AppColors.link },
});
