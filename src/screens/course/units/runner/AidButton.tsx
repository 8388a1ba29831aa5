import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { focus } from '#/platform/focus';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { colors, texts } from '../colors';
import type { Aid } from './aids';

const t = textsOf('screens.course.unit');

type Props = { aid: Aid; isOn: boolean; onPress: () => void };

/** Switches an aid of the exercise. One that is on stands on night blue: its amber alone would be lost in the sun. */
export function AidButton({ aid, isOn, onPress }: Props) {
  const color = isOn ? colors.aid.on : colors.aid.off;
  return (
    <Touchable
      // The right answer covers the fields: none of them is to be written in any more.
      {...(aid !== 'answer' && focus.untouched)}
      aria-pressed={isOn}
      accessibilityLabel={t(aid)}
      style={styles.button}
      onPress={onPress}
    >
      <View style={[styles.plate, isOn && styles.on]}>
        {aid === 'pinyin' && <Text style={[texts.aid, { color }]}>ā</Text>}
        {aid === 'translation' && <Icon name="language" size={17} color={color} />}
        {aid === 'answer' && <Icon name={isOn ? 'eye-off' : 'eye'} size={22} color={color} />}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { width: 40, height: AppSizes.touch, alignItems: 'center', justifyContent: 'center' },
  plate: { width: 32, height: 32, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  on: { backgroundColor: AppColors.night },
});
