import { NavigationService } from '#/navigation/NavigationService';
import { AppHeader } from './AppHeader';
import { LoadingIndicator } from './LoadingIndicator';
import { Page } from './Page';

type Props = {
  title?: string;
  /** Without it the arrow leads to the screen before. */
  onBack?: () => void;
};

/** A page whose content is on its way. Where the network is slow, one can turn back. */
export const LoadingPage = ({ title = 'Tovira', onBack = NavigationService.goBack }: Props) => (
  <Page>
    <AppHeader title={title} onBack={onBack} />
    <LoadingIndicator />
  </Page>
);
