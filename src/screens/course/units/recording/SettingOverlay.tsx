import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { Navigation } from '#/navigation/NavigationService';
import { RecordSettingScreen } from './settings/RecordSettingScreen';

/** It lies over an exercise and has no route of its own. */
const navigation: Navigation = {
  state: { key: 'recordsetting', routeName: NamespaceRegistry.screens.course.recordsetting },
  isShown: true,
  setParams: () => {},
  navigate: () => {},
};

type Props = { onClose: (isChanged: boolean, message?: string) => void };

export const SettingOverlay = ({ onClose }: Props) => (
  <RecordSettingScreen navigation={navigation} onClose={onClose} />
);
