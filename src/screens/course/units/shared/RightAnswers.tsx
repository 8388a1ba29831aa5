import { StyleSheet, View } from 'react-native';

import { ChineseText } from '#/components/chinese/ChineseText';
import { ScalableText } from '#/components/ui/ScalableText';
import { textsOf } from '#/translations/textsOf';
import { colors, texts } from '../colors';

const t = textsOf('screens.course.units.pocx2unit');

/** What would have been right, below a question that was answered wrong. */
export const RightAnswers = ({ children }: { children: string[] }) => (
  <View style={styles.row}>
    <ScalableText look="caption">{t('answer')}</ScalableText>
    {children.map((answer, i) => (
      <View key={i} style={styles.box}>
        <ChineseText style={[texts.option, styles.text]}>{answer}</ChineseText>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, marginTop: 8 },
  box: {
    maxWidth: '100%',
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderWidth: 2,
    borderRadius: 6,
    borderColor: colors.right,
  },
  text: { color: colors.right },
});
