import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { LoadingPage } from '#/components/ui/LoadingPage';
import { Text } from '#/components/ui/Text';
import { NavigationService } from '#/navigation/NavigationService';
import { Icon, type IconName } from '#/platform/icons';
import { openCentre } from '../openCentre';
import { TestPage, WideButton } from '../TestPage';
import { testDescription } from './reducer';

const { member } = NamespaceRegistry.screens;
type Props = PropsOf<typeof testDescription>;

/** What awaits the student in the level test. */
class TestDescriptionScreenView extends BaseAuthorizedScreen<Props> {
  override load() {
    this.props.loadScreenViewAsync();
  }

  /** Whoever comes back from a test needs another one: each can be handed in once. */
  override componentDidUpdate(before: Props) {
    super.componentDidUpdate(before);
    if (this.props.navigation.isShown && !before.navigation.isShown) this.load();
  }

  private start = () => {
    const { examId, units, startIndex, takenExamId } = this.props.localState;
    if (examId === '') {
      const nothing = { allCount: 0, rightCount: 0, wrongCount: 0, allScore: 0 };
      NavigationService.navigateToPage(this, member.testResult, nothing);
    } else {
      NavigationService.navigateToPage(this, member.testUnit, { examId, units, startIndex, takenExamId });
    }
  };

  override renderScreen() {
    const { t } = this.props;
    if (!this.isActionDone(testDescription.steps.loadScreenView)) return <LoadingPage onBack={openCentre} />;
    // One sentence in two texts. Chinese has no blank between them.
    const [parts, last] = [t('consistsFourParts'), t('fillingBlanks')];
    const rows: [icon: IconName, title: string, note: string][] = [
      ['document-text-outline', t('testContent'), parts + (/\w$/.test(parts) ? ' ' : '') + last],
      ['time-outline', t('testTime'), t('timeAboutFiveMinutes')],
      ['volume-high-outline', t('adjustVolumeToASuitableLevel'), t('turnOnThePhoneSoundOrBringHeadphones')],
    ];
    return (
      <TestPage title={t('ChineseProficiencyTest')}>
        <View style={styles.card}>
          {rows.map(([icon, title, note]) => (
            <View key={icon} style={styles.row}>
              <Icon name={icon} size={24} color={AppColors.link} />
              <View style={styles.texts}>
                <Text look="strong">{title}</Text>
                <Text look="note">{note}</Text>
              </View>
            </View>
          ))}
        </View>
        <WideButton title={t('startImmediately')} onPress={this.start} />
      </TestPage>
    );
  }
}

export const TestDescriptionScreen = connectScreen(TestDescriptionScreenView, testDescription);

const styles = StyleSheet.create({
  card: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: AppSizes.column,
    gap: AppSizes.padding,
    padding: AppSizes.edge,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  row: { flexDirection: 'row', gap: AppSizes.edge },
  texts: { flex: 1, gap: 2 },
});
