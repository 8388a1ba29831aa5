import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import type { PropsOf } from '#/components/base/screenProps';
import { askFacebook, askGoogle, withWechat } from '#/components/social/proofs';
import { useWayOut } from '#/components/social/useWayOut';
import { ListGroup } from '#/components/ui/ListRow';
import { SettingRow } from '#/components/ui/SettingRow';
import { Switch } from '#/components/ui/Switch';
import { SocialLogo } from '#/images/SocialLogo';
import { socialKits } from '#/services/session/socialKits';
import type { ExecutedAction } from '#/store/AsyncActionReducers';
import type { Step } from '#/store/step';
import { profileSetting } from './reducer';

type Settings = PropsOf<typeof profileSetting> & {
  /** For the screen, which says how a call has ended. */
  onEnd: (action: ExecutedAction) => void;
};

const changeWechat = ({ t, localState, linkWechatAsync, unlinkWechatAsync, onEnd }: Settings) =>
  withWechat({ notInstalled: t('installWechat'), trouble: 'Wechat :' }, async () => {
    if (localState.userInfo?.isWechatLinked) {
      unlinkWechatAsync(undefined, onEnd);
      return;
    }
    const code = await socialKits.wechatCode();
    if (code) linkWechatAsync({ code }, onEnd);
  });

async function changeFacebook({ t, localState, linkFacebookAsync, unlinkFacebookAsync, onEnd }: Settings) {
  if (localState.userInfo?.isFacebookLinked) {
    unlinkFacebookAsync(undefined, onEnd);
    return;
  }
  const texts = { cancelled: t('facebookLoginCancelled'), somethingWrong: t('somethingWrong') };
  const accessToken = await askFacebook(texts);
  if (accessToken) linkFacebookAsync({ accessToken }, onEnd);
}

async function changeGoogle({ t, localState, linkGoogleAsync, unlinkGoogleAsync, onEnd }: Settings) {
  if (localState.userInfo?.isGoogleLinked) {
    unlinkGoogleAsync(undefined, onEnd);
    return;
  }
  const token = await askGoogle(t);
  if (token) linkGoogleAsync({ token }, onEnd);
}

const { steps } = profileSetting;
const accounts = [
  {
    platform: 'WeChat',
    label: 'wechat',
    isLinked: 'isWechatLinked',
    change: changeWechat,
    steps: [steps.linkWechat, steps.unlinkWechat],
  },
  {
    platform: 'Facebook',
    label: 'facebook',
    isLinked: 'isFacebookLinked',
    change: changeFacebook,
    steps: [steps.linkFacebook, steps.unlinkFacebook],
  },
  {
    platform: 'Google',
    label: 'google',
    isLinked: 'isGoogleLinked',
    change: changeGoogle,
    steps: [steps.linkGoogle, steps.unlinkGoogle],
  },
] as const;

type Props = { settings: Settings; isExecuting: (step: Step) => boolean };

/** The accounts of other services with which the student can sign in, too. */
export function LinkedAccounts({ settings, isExecuting }: Props) {
  const leave = useWayOut();
  const { t, localState } = settings;
  return (
    <ListGroup title={t('thirdPartyLogin')}>
      {accounts.map(({ platform, label, isLinked, change, steps }, index) => {
        const isBusy = steps.some(isExecuting);
        return (
          <SettingRow
            key={platform}
            left={<SocialLogo platform={platform} size={24} />}
            label={t(label)}
            last={index === accounts.length - 1}
            value={
              <View style={styles.value}>
                {isBusy && <ActivityIndicator size="small" color={AppColors.accent} />}
                <Switch
                  accessibilityLabel={t(label)}
                  value={Boolean(localState.userInfo?.[isLinked])}
                  busy={isBusy}
                  onValueChange={() => leave(() => change(settings))}
                />
              </View>
            }
          />
        );
      })}
    </ListGroup>
  );
}

const styles = StyleSheet.create({
  value: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingSml },
});
