import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { SocialLogo, type SocialPlatform, socialPlatforms } from '#/images/SocialLogo';
import { colors } from '../colors';

type Props = { or: string; onPress: (platform: SocialPlatform) => void };

/** The other services with whose accounts one can come in, below a line that parts them from the rest. */
export const SocialRow = ({ or, onPress }: Props) => (
  <>
    <View style={styles.divider}>
      <View style={styles.line} />
      <Text look="note">{or}</Text>
      <View style={styles.line} />
    </View>
    <View style={styles.buttons}>
      {socialPlatforms.map((platform) => (
        <Touchable
          key={platform}
          accessibilityLabel={platform}
          style={styles.button}
          onPress={() => onPress(platform)}
        >
          <SocialLogo platform={platform} size={26} />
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
