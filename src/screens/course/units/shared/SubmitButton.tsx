import { useEffect, useRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { Button } from '#/components/ui/Button';
import { showAlert } from '#/platform/alert';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.course.units.base.basepracticeunitwithgeneralarticle');

/** The question goes away before the page changes. */
const CLOSING = 500;

type Props = { isComplete: () => boolean; onSubmit: () => void };

/** Hands an exercise in, after a question when something is missing. */
export function SubmitButton({ isComplete, onSubmit }: Props) {
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(closing.current), []);
  const submit = () => {
    // Else it would be handed in twice: an answer can still be given while the question goes away.
    clearTimeout(closing.current);
    Keyboard.dismiss();
    if (isComplete()) return onSubmit();
    showAlert(t('confirmToSubmit'), undefined, [
      { text: t('cancel'), style: 'cancel' },
      {
        text: t('confirm'),
        onPress: () => {
          closing.current = setTimeout(onSubmit, CLOSING);
        },
      },
    ]);
  };
  return (
    <View style={styles.strip}>
      <Button title={t('submit')} style={styles.button} onPress={submit} />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { alignItems: 'center', justifyContent: 'center', minHeight: 70 },
  button: { width: '90%' },
});
