import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { line, tints } from './pictureStyle';
import { ZelLogoSmall } from './ZelLogoSmall';

const pen = { ...line, strokeWidth: 2.6 };

/** The app's mark with a little life around it, for the sign-in screen. */
export const SiteLogo = ({ height }: { height: number }) => (
  <View style={styles.place}>
    <Svg width={1.65 * height} height={height} viewBox="0 0 165 100">
      <Path {...pen} stroke={tints.ground} d="M12 62h9M16.500 57.500v9M151 34v.1M30 24v.1" />
      <Path {...pen} stroke={tints.accent} d="M139 68h9M143.500 63.500v9M20 38v.1" />
    </Svg>
    <View style={styles.mark}>
      <ZelLogoSmall size={0.94 * height} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  place: { alignSelf: 'center' },
  mark: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
