import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { EmptyState } from '#/components/ui/EmptyState';
import { ListRow } from '#/components/ui/ListRow';
import { Page } from '#/components/ui/Page';
import { ProgressCircle } from '#/components/ui/ProgressCircle';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { OfflinePicture } from '#/images/OfflinePicture';
import { NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import { homeworkDownload } from './reducer';

const { offline } = NamespaceRegistry.screens;
const { loadScreenView, downloadGameData } = homeworkDownload.steps;

const AMOUNTS = [5, 15, 30];
/** Lets the good news be read before the list comes. */
const LEAVING_DELAY = 1000;

type Props = PropsOf<typeof homeworkDownload> & { isConnected: boolean };
type State = { done: number; total: number };

/** Brings the latest homework onto the device, for a time without a network. */
class DownloadHomeworkScreenView extends BaseAuthorizedScreen<Props, State> {
  override state: State = { done: 0, total: 0 };

  override get actionHandlers() {
    return {
      ...on(loadScreenView, {}),
      ...on(downloadGameData, {
        done: ({ data: { note } }) => {
          const text = this.props.t('downloadSuccess');
          if (note) ToastHelper.warning({ text: `${text}\n${note}`, duration: 15_000 });
          else ToastHelper.success(text);
          this.onceSeen(this.openList, LEAVING_DELAY);
        },
        error: ({ error }) => this.displayError(error),
      }),
    };
  }

  override load() {
    if (this.props.isConnected) this.props.loadScreenViewAsync();
  }

  private openList = () => NavigationService.navigateToPage(this, offline.homeworkList);

  private download(top: number) {
    this.setState({ done: 0, total: 0 });
    this.props.downloadGameDataAsync({ top, onProgress: (done, total) => this.setState({ done, total }) });
  }

  override renderScreen() {
    const { t, isConnected } = this.props;
    return (
      <Page>
        <AppHeader
          title={t('title')}
          onBack={() => NavigationService.navigateByAction(this, NavigationActionKind.BACK)}
        />
        {isConnected ? (
          <ScrollView>
            <View style={styles.rows}>{AMOUNTS.map(this.renderAmount)}</View>
          </ScrollView>
        ) : (
          <EmptyState picture={<OfflinePicture />} text={t('noConnection')} />
        )}
      </Page>
    );
  }

  private renderAmount = (para: number) => {
    const { t } = this.props;
    const { done, total } = this.state;
    const batch = this.getExecutedAction(downloadGameData);
    const title = t('download1Day', { para });
    const last = para === AMOUNTS.at(-1);
    return batch?.isExecuting && batch.top === para ? (
      <ListRow
        key={para}
        left={<Amount value={para} progress={total && done / total} />}
        title={title}
        note={[t('downloading'), total > 0 && `${done}/${total}`].filter(Boolean).join(' ')}
        right={<ActivityIndicator size="small" color={AppColors.accent} />}
        last={last}
      />
    ) : (
      <ListRow
        key={para}
        left={<Amount value={para} />}
        title={title}
        note={t('download1DayNote', { para })}
        disabled={batch?.isExecuting}
        onPress={() => this.download(para)}
        last={last}
      />
    );
  };
}

/** A disc, or while the download runs the ring that fills up to it. */
const Amount = ({ value, progress = 1 }: { value: number; progress?: number }) => (
  <View style={styles.amount}>
    <View style={StyleSheet.absoluteFill}>
      <ProgressCircle
        radius={20}
        borderWidth={4}
        percentage={progress}
        frontColor={AppColors.accent}
        backColor={AppColors.light}
        backFillColor={progress === 1 ? AppColors.accent : undefined}
      />
    </View>
    <Text look="title">{value}</Text>
  </View>
);

export const DownloadHomeworkScreen = connectScreen(
  DownloadHomeworkScreenView,
  homeworkDownload,
  ({ session: { isConnected } }) => ({ isConnected }),
);

const styles = StyleSheet.create({
  rows: { backgroundColor: AppColors.listItemBackground },
  amount: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
});
