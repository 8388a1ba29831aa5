import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import type { ScreenProps } from '#/components/base/screenProps';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import type { Actions } from './reducer';
import { type SocialSignIn, signInWithFacebook, signInWithGoogle, signInWithWechat } from './socialSignIn';

const buttons = [
  { name: 'WeChat', icon: 'logo-wechat', color: '#07c160', signIn: signInWithWechat },
  { name: 'Facebook', icon: 'logo-facebook', color: '#1877f2', signIn: signInWithFacebook },
  { name: 'Google', icon: 'logo-google', color: '#ea4335', signIn: signInWithGoogle },
] as const;

/** The ways in with an account of another service. */
export const SocialButtons = (props: SocialSignIn & Pick<ScreenProps<object, typeof Actions>, 't'>) => (
  <>
    <View style={styles.divider}>
      <View style={styles.line} />
      <Text style={styles.or}>{props.t('or')}</Text>
      <View style={styles.line} />
    </View>
    <View style={styles.buttons}>
      {buttons.map(({ name, icon, color, signIn }) => (
        <Touchable key={name} accessibilityLabel={name} style={styles.button} onPress={() => signIn(props)}>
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
