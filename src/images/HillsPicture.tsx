import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

/** The landscape of the splash by day: a quiet ground for a whole screen. */
export const HillsPicture = () => (
  <View style={[StyleSheet.absoluteFill, styles.sky]}>
    <Svg width="100%" height="32%" viewBox="0 0 720 460" preserveAspectRatio="none">
      <Path fill="#e6eff8" d="M0 122c90 0 110-28 200-28s110 8 180 8S500 10 580 10s100 36 140 56v394H0Z" />
      <Path fill="#dbe8f4" d="M0 192c160-8 250-78 370-78s220 78 350 86v260H0Z" />
      <Path fill="#cfe0f0" d="M0 272c90 18 160 26 260 40s150 36 250 36 160-34 210-58v170H0Z" />
    </Svg>
  </View>
);

const styles = StyleSheet.create({ sky: { justifyContent: 'flex-end', pointerEvents: 'none' } });
