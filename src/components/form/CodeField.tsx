import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { plainDigits } from '#/common/utils/digits';
import { Button } from '#/components/ui/Button';
import { Text } from '#/components/ui/Text';
import type { TextInputProps } from '#/components/ui/TextInput';
import type { CodeState } from './codeForm';
import { useForm } from './Form';
import { FormField, withoutSpaces } from './FormField';
import type { FieldRules } from './formRules';

const WAIT = 60;

/** The seconds until the next code. Each form keeps its own for as long as the app runs. */
export type Countdown = { seconds: number };
export const newCountdown = (): Countdown => ({ seconds: WAIT });

type Props = Pick<TextInputProps, 'keyboardType' | 'maxLength'> & {
  t: (key: 'enterCode' | 'getCode') => string;
  value: string;
  onChangeText: (text: string) => void;
  countdown: Countdown;
  /** What the button says while it rests; the seconds alone unless given. */
  restText?: (seconds: number) => string;
  localState: Partial<CodeState>;
  isSending: boolean;
  /** What has to hold before a code is sent. */
  rules?: FieldRules;
  messageTime?: number;
  onSend: () => void;
  closeCountDown: () => void;
  last?: boolean;
};

/** Mails write "123 456", and a blank comes along when it is copied. */
const codeOf = (text: string) => withoutSpaces(plainDigits(text));

/** The row for a code that was sent, with the button that asks for one and then has to rest for a minute. */
export function CodeField({
  t,
  value,
  onChangeText,
  countdown,
  restText = (seconds) => `${seconds} s`,
  localState,
  isSending,
  rules = [],
  messageTime,
  onSend,
  closeCountDown,
  ...props
}: Props) {
  const { check } = useForm();
  /** It stays in the field as it was typed: another text would disturb an open input method. */
  const [typed, setTyped] = useState(value);
  return (
    <FormField
      icon="shield-checkmark-outline"
      label={t('enterCode')}
      {...props}
      value={codeOf(typed) === value ? typed : value}
      onChangeText={(text) => {
        setTyped(text);
        onChangeText(codeOf(text));
      }}
    >
      {localState.countDownStarted ? (
        <CountdownText countdown={countdown} text={restText} onEnd={closeCountDown} />
      ) : (
        <Button
          small
          kind="light"
          disabled={isSending}
          style={styles.button}
          onPress={() => {
            if (!check(rules, messageTime)) return;
            countdown.seconds = WAIT;
            onSend();
          }}
        >
          <Text look="caption" style={styles.title}>
            {t('getCode')}
          </Text>
        </Button>
      )}
    </FormField>
  );
}

type CountdownProps = { countdown: Countdown; text: (seconds: number) => string; onEnd: () => void };

/** Draws nothing but itself anew each second. */
function CountdownText({ countdown, text, onEnd }: CountdownProps) {
  const [seconds, setSeconds] = useState(countdown.seconds);
  const goOn = useEffectEvent((since: number) => {
    // Behind another app, where the code is read, phones stop the timer.
    const passed = Math.max(Math.round((Date.now() - since) / 1000), 1);
    return seconds > passed ? setSeconds(seconds - passed) : onEnd();
  });
  useEffect(() => {
    countdown.seconds = seconds;
    const timer = setTimeout(goOn, 1000, Date.now());
    return () => clearTimeout(timer);
  }, [countdown, seconds]);
  return (
    <View accessibilityRole="timer" style={styles.countdown}>
      <Text look="note" style={styles.seconds}>
        {text(seconds)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  button: { maxWidth: 106, marginLeft: 5, paddingHorizontal: 6 },
  title: { color: AppColors.link, fontWeight: '500', textAlign: 'center' },
  countdown: {
    minWidth: 64,
    marginLeft: 5,
    paddingHorizontal: 10,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: AppColors.background,
  },
  seconds: { fontVariant: ['tabular-nums'] },
});
