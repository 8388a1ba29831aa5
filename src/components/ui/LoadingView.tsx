import { ActivityIndicator, StatusBar, type StatusBarStyle, StyleSheet, View } from 'react-native';

import { blendColor } from '#/common/styles/colors';
import { AppColors } from '#/common/theme';
import { StyledKit } from './StyledKit';

const SHADE = 'rgba(0,0,0,0.1)';

type Props = {
  text?: string;
  barStyle?: StatusBarStyle;
  /** The colour that the status bar has without the shade; it is left alone when absent. */
  barColor?: string;
};

/** Lies over a screen that has to wait, and keeps it from being touched. */
export const LoadingView = ({ text, barStyle, barColor }: Props) => (
  <View style={styles.shade}>
    {barColor && <StatusBar barStyle={barStyle} backgroundColor={blendColor(barColor, SHADE)} />}
    <View style={styles.box}>
      <ActivityIndicator animating size="large" color={AppColors.textWhite} />
      <StyledKit.Spacer size={10} />
      {text ? <StyledKit.Text style={styles.text}>{text}</StyledKit.Text> : null}
    </View>
  </View>
);

const styles = StyleSheet.create({
  shade: {
    ...StyleSheet.absoluteFill,
    zIndex: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SHADE,
  },
  box: {
    height: 120,
    paddingHorizontal: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  text: { color: AppColors.textWhite },
});
