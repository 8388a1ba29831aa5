import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { StopwatchPicture } from '#/images/StopwatchPicture';
import { NavigationService } from '#/navigation/NavigationService';
import { useTexts } from '#/translations/useTexts';
import { TestPage, WideButton } from '../TestPage';

const { member } = NamespaceRegistry.screens;

/** Invites to the level test. */
export function StartTestScreen() {
  const { t } = useTexts(member.startTest);
  return (
    <TestPage picture={<StopwatchPicture />} title={`${t('testTrueChineseLevel')}\n${t('in5Minutes')}`}>
      <WideButton title={t('startTest')} onPress={() => NavigationService.goTo([member.testDecription])} />
    </TestPage>
  );
}
