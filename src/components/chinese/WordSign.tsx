import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Icon } from '#/platform/icons';
import { system } from '#/platform/system';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';

const t = textsOf('screens.course.unit');

const kinds = {
  yes: { icon: 'checkmark-circle', label: 'right' },
  no: { icon: 'close-circle', label: 'wrong' },
} as const;

/** The sign of a right or a wrong word, on its upper right corner. */
export const WordSign = ({ kind, style }: { kind: 'yes' | 'no'; style?: StyleProp<ViewStyle> }) => (
  <View
    // See `Sign`. Android would leave out a view that draws nothing, and its label.
    accessible={system.os === 'ios'}
    collapsable={false}
    role="img"
    aria-label={t(kinds[kind].label)}
    style={[styles.corner, style]}
  >
    <Icon name={kinds[kind].icon} size={12} color={colors[kind]} />
  </View>
);

const styles = StyleSheet.create({ corner: { position: 'absolute', top: -2, right: -1 } });
