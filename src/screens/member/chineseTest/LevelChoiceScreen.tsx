import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { LevelPicture } from '#/images/LevelPicture';
import { NavigationService } from '#/navigation/NavigationService';
import { useTexts } from '#/translations/useTexts';
import { TestPage, WideButton } from '../TestPage';

const { member } = NamespaceRegistry.screens;

/** Whoever knows no Chinese yet needs no test. */
export function LevelChoiceScreen() {
  const { t } = useTexts(member.chineseTest);
  return (
    <TestPage picture={<LevelPicture />} title={t('yourLevelChinese')}>
      <WideButton
        kind="outline"
        title={t('zeroBasics')}
        onPress={() => NavigationService.goTo([member.bookList])}
      />
      <WideButton title={t('haveSomeBasics')} onPress={() => NavigationService.goTo([member.startTest])} />
    </TestPage>
  );
}
