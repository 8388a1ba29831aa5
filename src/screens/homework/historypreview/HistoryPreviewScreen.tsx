import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { Page } from '#/components/ui/Page';
import { ScalableText } from '#/components/ui/ScalableText';
import { ScrollView } from '#/components/ui/ScrollView';
import { type Navigation, NavigationService } from '#/navigation/NavigationService';
import { textsOf } from '#/translations/textsOf';
import { AccuracyDisc } from '../common/AccuracyDisc';

const { homework } = NamespaceRegistry.screens;
const t = textsOf('screens.homework.historypreview');

/** The card of a finished homework: how much of it was right, and the way to its exercises. */
export function HistoryPreviewScreen({ navigation }: { navigation: Navigation }) {
  const { userhomework } = NavigationService.getNavParams<'screens.homework.historypreview'>({ navigation });
  const { userHomeworkId, name, dueTime, totalUnitCount, avgScore, endOn } = userhomework;
  const times = [
    [t('endOn'), endOn],
    [t('duetime'), dueTime],
  ].filter(([, time]) => time);
  const isGraded = typeof avgScore === 'number';
  return (
    <Page>
      <AppHeader
        title={t('content')}
        onBack={() => NavigationService.navigateToPage(null, homework.newlist, { activeTab: 1 })}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <AccuracyDisc measure="large" score={avgScore} label={t(isGraded ? 'accuracy' : 'undetermined')} />
          <View style={styles.texts}>
            <ScalableText look="title" accessibilityRole="header" style={styles.centred}>
              {name}
            </ScalableText>
            <ScalableText look="note">{`${t('totalUnitCount')} ${totalUnitCount ?? ''}`}</ScalableText>
          </View>
          <View style={styles.times}>
            <View style={styles.labels}>
              {times.map(([label]) => (
                <ScalableText key={label} look="note">{`${label}:`}</ScalableText>
              ))}
            </View>
            <View style={styles.values}>
              {times.map(([label, time]) => (
                <ScalableText key={label} look="note" style={styles.value}>
                  {time}
                </ScalableText>
              ))}
            </View>
          </View>
          <Button
            title={t('check')}
            style={styles.button}
            onPress={() =>
              NavigationService.navigateToPage(null, homework.homeworkhistory, { userHomeworkId, type: 3 })
            }
          />
        </View>
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', padding: AppSizes.edge },
  card: {
    alignItems: 'center',
    gap: 30,
    width: '100%',
    maxWidth: AppSizes.column,
    paddingVertical: 30,
    paddingHorizontal: AppSizes.padding,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  texts: { alignItems: 'center', gap: 2 },
  centred: { textAlign: 'center' },
  times: { flexDirection: 'row', gap: AppSizes.paddingXs },
  labels: { alignItems: 'flex-end', gap: AppSizes.paddingXs },
  values: { flexShrink: 1, gap: AppSizes.paddingXs },
  value: { color: AppColors.textPrimary },
  button: { alignSelf: 'stretch' },
});
