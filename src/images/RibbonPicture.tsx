import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { AppColors } from '#/common/theme';
import { Text } from '#/components/ui/Text';

/** A ribbon as wide as the word on it. Without one it is a ribbon all the same. */
export const RibbonPicture = ({ word }: { word?: string }) => (
  <View style={styles.ribbon}>
    <View style={StyleSheet.absoluteFill}>
      <Svg width="100%" height="100%" viewBox="0 0 30 33" preserveAspectRatio="none">
        <Path fill={AppColors.ground.warning} d="M0 0h30v33l-15-8-15 8Z" />
      </Svg>
    </View>
    <Text look="caption" style={styles.word}>
      {word}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  ribbon: { minWidth: 30, height: 33, paddingTop: 4, paddingHorizontal: 8, alignItems: 'center' },
  word: { color: AppColors.textWhite },
});
