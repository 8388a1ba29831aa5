import { memo, useMemo } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { addDays, type Day, today } from '#/common/utils/days';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { DateField } from '#/components/form/DateField';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { NavigationService } from '#/navigation/NavigationService';
import { showAlert } from '#/platform/alert';
import { textsOf } from '#/translations/textsOf';
import { colors } from '../colors';
import { Chart } from './Chart';
import { stats } from './reducer';
import type { Range } from './StatsApi';
import { getMonthDate, getWeekDate, seriesOf } from './series';

const { refreshScreen } = stats.steps;

type State = {
  showWeek: boolean;
  /** The range that was asked for last. */
  applied: Range;
  /** The one in the fields. */
  picked: Range;
};

const lastThirtyDays = (): Range => ({ startOn: addDays(today(), -29), endOn: today() });

/** How long, how much, on how many days and how well the student has worked. */
class StatsScreenView extends BaseAuthorizedScreen<PropsOf<typeof stats>, State> {
  override state: State = { showWeek: true, applied: lastThirtyDays(), picked: lastThirtyDays() };

  override load() {
    this.props.loadScreenViewAsync(this.state.applied);
  }

  private _handleBack = () => NavigationService.navigateToPage(this, NamespaceRegistry.screens.me.default);

  private _handleQuery = () => {
    const { picked } = this.state;
    if (picked.endOn < picked.startOn) {
      showAlert('', this.props.t('endBeforeStart'));
      return;
    }
    this.setState({ applied: picked });
    this.props.refreshScreenAsync(picked);
  };

  override renderScreen() {
    const { t, localState } = this.props;
    const { showWeek } = this.state;
    return (
      <Page style={styles.page}>
        <AppHeader title={t('screens.me.default:stats')} onBack={this._handleBack} />
        {!localState.data ? (
          <LoadingIndicator />
        ) : (
          <ScrollView contentContainerStyle={styles.content}>
            <View style={styles.row}>
              {this.renderField('startOn', t('startDate'))}
              {this.renderField('endOn', t('endDate'))}
            </View>
            <View style={styles.row}>
              <Button small title={t('apply')} style={styles.apply} onPress={this._handleQuery} />
              {this.isActionExecuting(refreshScreen) && (
                <ActivityIndicator size="small" color={AppColors.accent} />
              )}
              <View style={styles.views}>
                {this.renderView(true, t('week'))}
                {this.renderView(false, t('month'))}
              </View>
            </View>
            <Charts {...localState.data} showWeek={showWeek} />
          </ScrollView>
        )}
      </Page>
    );
  }

  private renderField(name: keyof Range, label: string) {
    const { picked } = this.state;
    const _changeDate = (day: Day) => this.setState({ picked: { ...picked, [name]: day } });
    return (
      <View style={styles.field}>
        <Text look="caption">{label}</Text>
        <DateField label={label} last={today()} day={picked[name]} onPick={_changeDate} />
      </View>
    );
  }

  private renderView(showWeek: boolean, title: string) {
    const isChosen = this.state.showWeek === showWeek;
    return (
      <Touchable
        accessibilityRole="radio"
        aria-checked={isChosen}
        hitSlop={{ top: 4, bottom: 4 }}
        style={[styles.view, showWeek ? styles.first : styles.last, isChosen && styles.chosen]}
        onPress={() => this.setState({ showWeek })}
      >
        <Text look="strong" style={isChosen && styles.chosenText}>
          {title}
        </Text>
      </Touchable>
    );
  }
}

type ChartsProps = NonNullable<(typeof stats)['INITIAL_STATE']['data']> & { showWeek: boolean };

const Charts = memo(function Charts({ range, days, showWeek }: ChartsProps) {
  const t = textsOf('screens.me.stats');
  const series = useMemo(
    () => seriesOf(days, showWeek ? getWeekDate(range) : getMonthDate(range)),
    [days, range, showWeek],
  );
  return (
    <>
      <Chart title={t('studyTime')} points={series.times} kind="bars" color={colors.times} hasSmallLabels />
      <Chart title={t('studyPage')} points={series.pages} kind="line" color={colors.pages} />
      <Chart title={t('studyDay')} points={series.days} kind="curve" color={colors.days} />
      <Chart title={t('accuracy')} points={series.accuracys} kind="bars" color={colors.accuracys} />
    </>
  );
});

export const StatsScreen = connectScreen(StatsScreenView, stats);

const styles = StyleSheet.create({
  page: { backgroundColor: AppColors.cardBackground },
  content: { gap: AppSizes.paddingSml, padding: AppSizes.edge, paddingTop: AppSizes.paddingSml },
  row: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingSml },
  field: { flex: 1, gap: 4 },
  apply: { minWidth: 100 },
  views: { flexDirection: 'row', marginLeft: 'auto' },
  view: {
    minWidth: 76,
    minHeight: 36,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: AppSizes.paddingSml,
    backgroundColor: AppColors.light,
  },
  first: { borderTopLeftRadius: 18, borderBottomLeftRadius: 18 },
  last: { borderTopRightRadius: 18, borderBottomRightRadius: 18 },
  chosen: { backgroundColor: AppColors.action },
  chosenText: { color: AppColors.textWhite },
});
