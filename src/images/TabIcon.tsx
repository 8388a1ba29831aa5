import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { AppColors } from '#/common/theme';
import { line } from './pictureStyle';

/** The colour of a tab's picture and name. */
export const tabColor = (focused: boolean) => (focused ? AppColors.accent : '#95a5a6');

const square = { width: 22, height: 22, viewBox: '0 0 22 22' };

/** Each tab's outline, what is drawn inside it, and its size while it rests and while it is chosen. */
const pictures = {
  tabHome: {
    outline: 'M2 9.8 10 2.6a1.5 1.5 0 0 1 2 0l8 7.2v8.7a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2Z',
    inside: 'M8.5 20v-5.500a1 1 0 0 1 1-1h3a1 1 0 0 1 1 1V20',
    resting: square,
    chosen: square,
  },
  tabHomework: {
    outline:
      'M10.5 4C8.5 2.2 5.5 1.5 2 1.500a1 1 0 0 0-1 1V14a1 1 0 0 0 1 1c3.5 0 6.5.7 8.5 2.500C12.5 15.7 15.5 15 19 15a1 1 0 0 0 1-1V2.500a1 1 0 0 0-1-1c-3.5 0-6.5.7-8.5 2.500Z',
    inside: 'M10.5 4.500v12',
    // The same book on a larger sheet, whose lower edge the margin takes back.
    resting: { width: 27, height: 27, viewBox: '-3 -2 27 27', style: { marginBottom: -3 } },
    chosen: { width: 21, height: 19, viewBox: '0 0 21 19', style: { marginBottom: 1 } },
  },
  tabMe: {
    outline:
      'M11 1.800a4.6 4.6 0 1 1 0 9.2 4.6 4.6 0 0 1 0-9.200ZM2 19.200C2.6 15.5 6.3 13.6 11 13.600s8.4 1.9 9 5.600a1 1 0 0 1-1 1.200H3a1 1 0 0 1-1-1.200Z',
    inside: undefined,
    resting: square,
    chosen: square,
  },
};

type TabIconName = keyof typeof pictures;

/** The picture of a main tab: an outline while it rests, filled while its screen is shown. */
export function TabIcon({ name, focused }: { name: TabIconName; focused: boolean }) {
  const { outline, inside, resting, chosen } = pictures[name];
  const color = tabColor(focused);
  const pen = { ...line, strokeWidth: 1.7, stroke: color };
  return (
    <View style={styles.place}>
      <Svg {...(focused ? chosen : resting)}>
        <Path {...pen} fill={focused ? color : 'none'} d={outline} />
        {inside && <Path {...pen} stroke={focused ? AppColors.textWhite : color} d={inside} />}
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ place: { height: 22, alignItems: 'center', justifyContent: 'center' } });
