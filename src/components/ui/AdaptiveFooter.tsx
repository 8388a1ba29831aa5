import type { ComponentProps } from 'react';
import { StatusBar, type StatusBarStyle } from 'react-native';

import { IPhoneXHelper } from '#/common/theme';
import { system } from '#/platform/system';
import { Footer } from './Page';

type Props = ComponentProps<typeof Footer> & { iosBarStyle?: StatusBarStyle };

/** The tall phones have more room below the buttons. */
const getExtraStyle = () =>
  IPhoneXHelper.isIphone12PRO || IPhoneXHelper.isIphone12MAX ? { paddingBottom: 25 } : {};

/** The footer of a dialog that covers the whole screen, and with it the status bar's ground. */
export const AdaptiveFooter = ({ iosBarStyle = 'dark-content', style, ...props }: Props) => (
  <>
    {system.os === 'ios' && <StatusBar barStyle={iosBarStyle} />}
    <Footer {...props} style={[style, getExtraStyle()]} />
  </>
);
