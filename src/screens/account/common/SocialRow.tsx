import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';

const platforms = [
  { name: 'WeChat', icon: 'logo-wechat', color: '#07c160' },
  { name: 'Facebook', icon: 'logo-facebook', color: '#1877f2' },
  { name: 'Google', icon: 'logo-google', color: '#ea4335' },
] as const;
export type Platform = (typeof platforms)[number]['name'];

type Props = { or: string; onPress: (platform: Platform) => void };

/** The other services with whose accounts one can come in, below a line that parts them from the rest. */
export const SocialRow = ({ or, onPress }: Props) => (
  <>
    <View style={styles.divider}>
      <View style={styles.line} />
      <Text style={styles.or}>{or}</Text>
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
  divider: { flexDirection: 'row', alignItems: 'center', gap: 14, marginTop: 8, marginBottom: 14 },
  // See-through: it may lie on the sky or on the hills.
  line: { flex: 1, height: 1, backgroundColor: 'rgba(90,110,130,0.22)' },
  or: { color: '#6b7683', fontSize: 13, lineHeight: 18 },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 26 },
  button: {
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 26,
    backgroundColor: AppColors.cardBackground,
    boxShadow: '0 1px 4px rgba(25,88,155,0.14)',
  },
});
