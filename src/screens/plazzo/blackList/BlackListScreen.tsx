import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { ConfirmModal } from '#/components/ui/ConfirmModal';
import type { BlacklistEntry } from '#/services/rooms/RoomApi';
import { RoomPage } from '../common/RoomPage';
import { RoomPageScreen } from '../common/RoomPageScreen';
import { BlackListView } from './BlackListView';
import { blackList } from './reducer';

const { getBlacklist, removeBlacklist } = blackList.steps;

/** Whom the owner keeps out of the room. */
class BlackListScreenView extends RoomPageScreen<PropsOf<typeof blackList>, { clearModal: boolean }> {
  override state = { clearModal: false };

  /** An empty list has no end that would be reached. */
  override get actionHandlers() {
    const loadRest = () => {
      const { blacklist, blacklistDone } = this.props.localState;
      if (blacklist.length === 0 && !blacklistDone) this.loadPage(1);
    };
    return on(removeBlacklist, { done: loadRest, error: ({ error }) => this.displayError(error) });
  }

  private loadPage = (pageIndex: number) => this.props.getBlacklistAsync({ pageIndex });
  private remove = ({ userId }: BlacklistEntry) => this.props.removeBlacklistAsync({ userid: userId });
  private showQuestion = (clearModal: boolean) => () => this.setState({ clearModal });

  private clear = () => {
    this.setState({ clearModal: false });
    this.props.clearBlacklistAsync();
  };

  override renderScreen() {
    const { t, localState } = this.props;
    const { blacklist, blacklistPage, blacklistDone } = localState;
    return (
      <RoomPage
        title={`${t('blackList')}(${blacklist.length})`}
        action={blacklist.length > 0 ? { title: t('clear'), onPress: this.showQuestion(true) } : undefined}
      >
        <BlackListView
          data={blacklist}
          page={blacklistPage}
          allLoaded={blacklistDone}
          loading={this.isActionExecuting(getBlacklist)}
          error={this.getExecutedAction(getBlacklist)?.error}
          onLoadPage={this.loadPage}
          onRemove={this.remove}
        />
        {this.state.clearModal && (
          <ConfirmModal
            title={t('confirm')}
            text={t('clearBlacklist')}
            onOK={this.clear}
            onCancel={this.showQuestion(false)}
          />
        )}
      </RoomPage>
    );
  }
}

export const BlackListScreen = connectScreen(BlackListScreenView, blackList);
