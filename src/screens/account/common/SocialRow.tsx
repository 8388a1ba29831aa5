import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { colors } from '../colors';

const platforms = [
  { name: 'WeChat', icon: 'logo-wechat', color: colors.WeChat },
  { name: 'Facebook', icon: 'logo-facebook', color: colors.Facebook },
  { name: 'Google', icon: 'logo-google', color: colors.Google },
] as const;
export type Platform = (typeof platforms)[number]['name'];

type Props = { or: string; onPress: (platform: Platform) => void };

/** The other services with whose accounts one can come in, below a line that parts them from the rest. */
export const SocialRow = ({ or, onPress }: Props) => (
  <>
    <View style={styles.divider}>
      <View style={styles.line} />
      <Text look="note">{or}</Text>
      <View style={styles.line} />
    </View>
    <View style={styles.buttons}>
      {platforms.map(({ name, icon, color }) => (
        <Touchable key={name} accessibilityLabel={name} style={styles.button} onPress={() => onPress(name)}>
          <Icon name={icon} size={26} color={color} />
        </Touchable>
      ))}
    </View>
  </>
);

const styles = StyleSheet.create({
  divider: { flexDirection: 'row', alignItems: 'center', gap: 15, marginTop: 10, marginBottom: 15 },
  line: { flex: 1, height: 1, backgroundColor: colors.line },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 30 },
  button: {
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 26,
    backgroundColor: AppColors.cardBackground,
    boxShadow: `0 1px 4px ${colors.shadow}`,
  },
});
