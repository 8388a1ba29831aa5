import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { HeaderButton } from '#/components/ui/Header';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { Footer, Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { LevelPicture } from '#/images/LevelPicture';
import { type Navigation, NavigationService } from '#/navigation/NavigationService';
import { useTexts } from '#/translations/useTexts';
import { WideButton } from '../TestPage';

const { member } = NamespaceRegistry.screens;
const { success, warning, danger } = AppColors.ground;

/** How the level test went, and where to begin. */
export function TestResultScreen({ navigation }: { navigation: Navigation }) {
  const { t } = useTexts(member.testResult);
  const { allCount, rightCount, wrongCount, allScore } = NavigationService.getNavParams<
    typeof member.testResult
  >({ navigation });
  const rows: [name: string, value: number, color: string][] = [
    [t('totalQuestions'), allCount, AppColors.textPrimary],
    [t('numberCorrectQuestions'), rightCount, success],
    [t('numberWrongAnswers'), wrongCount, warning],
    [t('currentScore'), allScore, danger],
  ];
  return (
    <Page>
      <AppHeader
        title={t('testResult')}
        right={
          <HeaderButton icon="share-social-outline" accessibilityLabel={t('screens.me.default:share')} />
        }
      />
      <ScrollView contentContainerStyle={styles.page}>
        <ListGroup first>
          {rows.map(([name, value, color], i) => (
            <ListRow
              key={name}
              title={name}
              right={
                <Text look="large" style={{ color }}>
                  {value}
                </Text>
              }
              last={i === rows.length - 1}
            />
          ))}
        </ListGroup>
        <View style={styles.advice}>
          <LevelPicture size={120} />
          <Text look="title" style={[styles.centred, { color: success }]}>
            {t('recommendedTrainingLevelOne')}
          </Text>
          <Text look="note" style={styles.centred}>
            {t('masterPronunciationAndLearnNecessaryNewWords')}
          </Text>
        </View>
      </ScrollView>
      <Footer>
        <WideButton title={t('next')} onPress={() => NavigationService.goTo([member.bookList])} />
      </Footer>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  advice: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: AppSizes.paddingSml,
    padding: 30,
  },
  centred: { maxWidth: 320, textAlign: 'center' },
});
