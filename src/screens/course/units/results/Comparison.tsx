import { StyleSheet } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { Body, DialogFrame, Footer, Header } from '#/components/ui/DialogFrame';
import { SpokenPicture } from '#/images/SpokenPicture';
import { getDeductPoints } from '#/services/speech/spokenScore';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';
import { compare, Deduction } from './Deduction';
import type { Said } from './said';

const t = textsOf('screens.homework.resultviews.poka1resultview');

const COLORS = { better: colors.better, same: colors.same, worse: colors.fault };

type Props = { said?: Said; visible: boolean; totalChars: number; onHide: () => void };

/** Tells whether a line went better than the time before. */
export const Comparison = ({ visible, onHide, ...props }: Props) => (
  <DialogFrame visible={visible} closeWhenTapOutside onHide={onHide}>
    <Header style={styles.header} />
    <Body style={styles.body}>
      <Outcome {...props} />
    </Body>
    <Footer>
      <Button title={t('confirm')} style={styles.button} onPress={onHide} />
    </Footer>
  </DialogFrame>
);

function Outcome({ said, totalChars }: Pick<Props, 'said' | 'totalChars'>) {
  if (!said?.lastAnswer) return null;
  const { currAnswer, lastAnswer } = said;
  if (getDeductPoints(currAnswer).deductPoints === 0) return <SpokenPicture shows="perfect" />;
  const course = compare(currAnswer, lastAnswer);
  return (
    <>
      <SpokenPicture shows={course} size={120} />
      <Deduction
        currAnswer={currAnswer}
        lastAnswer={lastAnswer}
        totalChars={totalChars}
        color={COLORS[course]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  header: { backgroundColor: AppColors.cardBackground },
  body: { alignItems: 'center', gap: AppSizes.paddingSml, paddingBottom: AppSizes.padding },
  button: { flex: 1 },
});
