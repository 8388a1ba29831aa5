import { type Ref, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { Button } from '#/components/ui/Button';
import { showAlert } from '#/platform/alert';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.course.units.base.basepracticeunitwithgeneralarticle');

/** The question goes away before the page changes. */
const CLOSING = 500;

type Props = {
  ref?: Ref<View>;
  isComplete: () => boolean;
  onSubmit: () => void;
  /** What has to end first, such as the upload of a drawing. */
  waitsFor?: () => Promise<unknown> | undefined;
};

/** Hands an exercise in, after a question when something is missing. */
export function SubmitButton({ ref, isComplete, onSubmit, waitsFor }: Props) {
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  const takeQuestionBack = useRef(() => {});
  useEffect(
    () => () => {
      takeQuestionBack.current();
      clearTimeout(closing.current);
    },
    [],
  );
  const [awaited, setAwaited] = useState<Promise<unknown>>();
  const press = () => {
    // Else it would be handed in twice: an answer can still be given while the question goes away.
    clearTimeout(closing.current);
    Keyboard.dismiss();
    const running = waitsFor?.();
    if (running) setAwaited(running);
    else submit();
  };
  const submit = () => {
    if (isComplete()) return onSubmit();
    takeQuestionBack.current = showAlert('', t('confirmToSubmit'), [
      { text: t('cancel'), style: 'cancel' },
      {
        text: t('confirm'),
        onPress: () => {
          closing.current = setTimeout(onSubmit, CLOSING);
        },
      },
    ]);
  };

  const goOn = useEffectEvent(() => {
    setAwaited(undefined);
    submit();
  });
  useEffect(() => {
    let isGone = false;
    awaited?.then(() => isGone || goOn());
    return () => {
      isGone = true;
    };
  }, [awaited]);

  return (
    <View ref={ref} style={styles.strip}>
      <Button title={t('submit')} busy={Boolean(awaited)} style={styles.button} onPress={press} />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { alignItems: 'center', justifyContent: 'center', minHeight: 70 },
  button: { width: '90%' },
});
