import type { ReactNode } from 'react';

import { AppColors } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { HeaderButton } from '#/components/ui/Header';
import { LoadingView } from '#/components/ui/LoadingView';
import { Page } from '#/components/ui/Page';
import { NavigationService } from '#/navigation/NavigationService';

type Props = {
  title: string;
  /** The button in the header. */
  action?: { title: string; disabled?: boolean; onPress: () => void };
  /** Covers the page while a change is under way: nothing is sent twice. */
  requesting?: string | false;
  children: ReactNode;
};

/** A page about a room, with a way back that always works. */
export const RoomPage = ({ title, action, requesting, children }: Props) => (
  <Page>
    <AppHeader
      title={title}
      onBack={NavigationService.goBack}
      right={action && <HeaderButton {...action} />}
    />
    {children}
    {requesting && (
      <LoadingView text={requesting} barStyle="dark-content" barColor={AppColors.cardBackground} />
    )}
  </Page>
);
