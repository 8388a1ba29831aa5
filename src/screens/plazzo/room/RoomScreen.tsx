import { StyleSheet } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { KeyboardAvoidingView } from '#/components/ui/KeyboardAvoidingView';
import { Layer } from '#/components/ui/Layer';
import { Page } from '#/components/ui/Page';
import { SecondTap } from '#/components/ui/SecondTap';
import { NavigationService } from '#/navigation/NavigationService';
import { keyboard } from '#/platform/keyboard';
import { orientation } from '#/platform/orientation';
import { initialInsets } from '#/platform/safeArea';
import { ROOM_TYPE } from '#/services/rooms/constants';
import type { FollowAnswer } from '#/services/rooms/RoomApi';
import { RoomService } from '#/services/rooms/RoomService';
import type { PKPlayer, PKResult, PKState, RoomInfo } from '#/services/rooms/types';
import { PKResultPage } from '../common/PKResultPage';
import { serverText, showToast } from '../common/texts';
import { ChatStore } from './ChatStore';
import { Connecting } from './Connecting';
import { remindOfFriends } from './invitation';
import { launchForOwner } from './launchPK';
import { MediaTestModal } from './MediaTestModal';
import { type RoomDialog, RoomDialogs } from './RoomDialogs';
import { RoomHeader } from './RoomHeader';
import { RoomMenus } from './RoomMenus';
import { RoomView } from './RoomView';
import { RoomVisit } from './RoomVisit';
import { room } from './reducer';

const { loadScreenView, followRoom, unfollowRoom } = room.steps;
const {
  CONNECTERROR,
  JOINERROR,
  JOINSUCCESS,
  LEAVE_ROOM_REJOIN,
  LEAVE_ROOM_KICKOUT,
  LEAVE_ROOM_CLOSED,
  PK_STATE_INIT,
  PK_STATE_WAIT,
  PK_STATE_READY,
} = RoomService;

/** The longest that a room waits for its own load, which brings a token that the room server takes. */
const PATIENCE = 5000;
/** So long a second tap on the room's card may still come once it has loaded. */
const ARRIVAL = 800;
/** In which dialogs are seen to go before the room does. */
const FAREWELL = 100;

const { plazzo } = NamespaceRegistry.screens;
/** Without the room they mean nothing. */
const PAGES = [
  plazzo.roomSetting,
  plazzo.noticeSetting,
  plazzo.passwdSetting,
  plazzo.chmodeSetting,
  plazzo.blackList,
  plazzo.banChat,
];

type Props = PropsOf<typeof room>;
type State = {
  loading: boolean;
  loadingError: string;
  onlineCount: number;
  roomInfo: RoomInfo;
  pkstate: PKState;
  /** How the last battle has ended, until it is closed. */
  pkresult: PKResult | null;
  /** The first one is open. What comes by itself meanwhile waits for its turn. */
  dialogs: readonly RoomDialog[];
  /** Camera and microphone are being tested, whatever else is open. */
  mediaTestModal: boolean;
};

/** A live room. It is left in one way only, whatever the reason: see `exit`. */
class RoomScreenView extends BaseAuthorizedScreen<Props, State> {
  override state: State = {
    loading: true,
    loadingError: '',
    onlineCount: RoomService.users.size,
    roomInfo: this.params.room,
    pkstate: RoomService.pkstate,
    pkresult: null,
    dialogs: [],
    mediaTestModal: false,
  };
  private chatStore = new ChatStore(this.props.t);
  private visit = new RoomVisit(this.params.room, this.params.password, (mediaTestModal) =>
    this.setState({ mediaTestModal }),
  );
  /** The room has been left behind a result that is still read. */
  private leaveLater?: () => void;
  private launcher = launchForOwner(
    () => this.state.pkresult !== null,
    (player) => this.askToAccept(player),
  );

  /** It draws itself, whatever fails. */
  override get loadScreenActionTypes() {
    return [];
  }

  override load() {
    this.props.loadScreenViewAsync();
  }

  override get actionHandlers() {
    const takeFollowing = ({ data: { response2 } }: { data: FollowAnswer }) => {
      const { roomInfo } = this.state;
      const found = response2?.rooms.find(({ roomId }) => roomId === roomInfo.roomId);
      if (found) this.setState({ roomInfo: { ...roomInfo, isFollowed: found.isFollowed } });
    };
    const error = (action: { error: { message: string } }) => this.displayError(action.error);
    return {
      ...on(loadScreenView, {
        done: this.connect,
        error: (action) => {
          error(action);
          this.connect();
        },
      }),
      ...on(followRoom, { done: takeFollowing, error }),
      ...on(unfollowRoom, { done: takeFollowing, error }),
    };
  }

  override componentDidMount() {
    super.componentDidMount();
    const patience = setTimeout(this.connect, PATIENCE);
    this.visit.begin([
      ...this.listen(),
      () => clearTimeout(patience),
      this.launcher.listen(),
      remindOfFriends(
        () => this.state.roomInfo.roomType === ROOM_TYPE.talk,
        (minutes) => this.openDialog({ name: 'shareNoticeModal', minutes }),
      ),
    ]);
    RoomService.events.emit('onRoomMount', this);
  }

  override componentDidUpdate(
    ...before: Parameters<BaseAuthorizedScreen<Props, State>['componentDidUpdate']>
  ) {
    super.componentDidUpdate(...before);
    // Whoever accepts a battle has to see it begin.
    const { mediaTestModal, pkstate } = this.state;
    if (mediaTestModal && pkstate.state > PK_STATE_READY) this.visit.media.handleBattleBegun();
  }

  override componentWillUnmount() {
    RoomService.events.emit('onRoomUnmount', this);
    // A link or the end of the session takes the screen away without asking it.
    this.visit.end();
    // As everywhere: an exercise that opens on a lying phone doesn't fit on one that is turned upright.
    orientation.portrait();
    super.componentWillUnmount();
  }

  override onBack() {
    this.close();
  }

  private connect = async () => {
    const isPossible = await this.visit.connect(this.props.userId ?? '');
    if (!isPossible) this.setState({ loadingError: this.props.t('getRoomError') });
  };

  private listen() {
    const { events } = RoomService;
    const { t } = this.props;
    const count = () => this.setState({ onlineCount: RoomService.users.size });
    return [
      events.on('onConnectState', this.showConnectState),
      events.on('onJoin', count),
      events.on('onUsers', count),
      events.on('onLeave', (userId, reason) => {
        const isMe = userId === RoomService.userid;
        if (isMe && reason === LEAVE_ROOM_REJOIN) this.exit(t('userLoginAtOtherPlace'));
        else if (isMe && reason === LEAVE_ROOM_KICKOUT) this.exit(t('you are added to blacklist'));
        // Nobody can stay, whomever the server names.
        else if (reason === LEAVE_ROOM_CLOSED) this.exit(t('ownerLeaveRoom'));
        else count();
      }),
      events.on('onKickout', ({ msg }) => this.exit(serverText(msg))),
      events.on('onDisconnect', () => this.exit(t('disconnected with chat server'))),
      events.on('onRoomInfo', (info) => {
        // Who follows a room isn't the room server's matter.
        this.setState(({ roomInfo }) => ({ roomInfo: { ...info, isFollowed: roomInfo.isFollowed } }));
        if (info.roomType !== ROOM_TYPE.talk) this.closeDialog('closeMenu');
      }),
      events.on('onNotice', (text) => this.chatStore.addNotice(text)),
      events.on('onSysMsg', (key) => this.chatStore.addPlainTip(serverText(key))),
      events.on('onPKState', (pkstate) => {
        this.setState({ pkstate });
        if (pkstate.state !== PK_STATE_WAIT) this.closeDialog('alreadyPKUser1Modal');
      }),
      events.on('onPKResult', (pkresult) => {
        keyboard.dismiss();
        this.setState({ pkresult });
        this.closeDialog('cancelPKModal');
      }),
    ];
  }

  private showConnectState = (connectState: number) => {
    const errors: Record<number, string> = {
      [CONNECTERROR]: this.props.t('disconnected with chat server'),
      [JOINERROR]: serverText(String(RoomService.connectError ?? '')),
    };
    // Who has been let in sees the room, until it is left.
    this.setState(({ loading }) =>
      loading ? { loading: connectState !== JOINSUCCESS, loadingError: errors[connectState] ?? '' } : null,
    );
  };

  private get isOwner() {
    return this.state.roomInfo.ownerId === this.props.userId;
  }

  private openDialog = (dialog: RoomDialog) =>
    this.setState(({ dialogs }) =>
      dialogs.some(({ name }) => name === dialog.name) ? null : { dialogs: [...dialogs, dialog] },
    );

  private closeDialog = (closed: RoomDialog['name']) =>
    this.setState(({ dialogs }) => ({ dialogs: dialogs.filter(({ name }) => name !== closed) }));

  // Ways out

  /** What the cross and the phone's way back do: they may ask first. */
  private close = () => {
    keyboard.dismiss();
    const { loading, roomInfo, pkstate } = this.state;
    const hasSeat = RoomService.userVideo(RoomService.userid) !== null;
    const isTalk = roomInfo.roomType === ROOM_TYPE.talk;
    if (loading || RoomService.connectState !== JOINSUCCESS) this.exit();
    else if (hasSeat && isTalk) this.openDialog({ name: 'closeMenu' });
    else if (hasSeat && pkstate.state !== PK_STATE_INIT) this.openDialog({ name: 'cancelPKModal' });
    else if (this.isOwner) this.openDialog({ name: 'closeConfirmModal' });
    else this.exit();
  };

  /** A chat that a notice has opened over the room stays; the room goes when it is seen again. */
  private exit = (message?: string) => {
    if (this.visit.hasEnded) return;
    this.visit.end();
    NavigationService.close(PAGES);
    const { dialogs, mediaTestModal, pkresult } = this.state;
    this.setState({ dialogs: [], mediaTestModal: false });
    const leave = () => {
      NavigationService.leave(this.props);
      if (message) showToast(message);
    };
    if (pkresult && message) this.leaveLater = leave;
    else this.onceSeen(leave, dialogs.length > 0 || mediaTestModal ? FAREWELL : 0);
  };

  private closeResult = () => {
    if (this.leaveLater) this.leaveLater();
    else this.setState({ pkresult: null }, this.launcher.launchNext);
  };

  // What the room's parts ask for

  private askToAccept = (player: PKPlayer) => this.openDialog({ name: 'alreadyPKUser1Modal', player });

  private openUserMenu = (userId: string, x: number, y: number) => {
    keyboard.dismiss();
    if (RoomMenus.hasItems(userId)) this.openDialog({ name: 'userMenu', userId, x, y });
  };

  private askForType = () => {
    keyboard.dismiss();
    const { roomInfo, pkstate } = this.state;
    if (roomInfo.roomType === ROOM_TYPE.pk && pkstate.state > PK_STATE_WAIT)
      showToast(this.props.t('can not change room type when pk is in progress'));
    else this.openDialog({ name: 'changeTypeModal' });
  };

  private changeType = () => {
    const { pk, talk } = ROOM_TYPE;
    this.props.setRoomTypeAsync({ value: this.state.roomInfo.roomType === pk ? talk : pk });
  };

  private follow = () => {
    keyboard.dismiss();
    const { followRoomAsync, unfollowRoomAsync } = this.props;
    const { isFollowed, roomId, roomNo } = this.state.roomInfo;
    (isFollowed ? unfollowRoomAsync : followRoomAsync)({ roomId, roomNo });
  };

  private share = () => {
    keyboard.dismiss();
    this.openDialog({ name: 'openShareModal' });
  };

  override renderScreen() {
    const { loading, loadingError, roomInfo, onlineCount, pkstate, pkresult, dialogs, mediaTestModal } =
      this.state;
    const { media } = this.visit;
    return (
      <Page>
        <RoomHeader
          roomInfo={roomInfo}
          loading={loading}
          onlineCount={onlineCount}
          isOwner={this.isOwner}
          onChangeType={this.askForType}
          onSettings={() => NavigationService.navigateToPage(this, plazzo.roomSetting)}
          onClose={this.close}
        />
        {/* It measures its place in its parent, which has to be the screen itself. */}
        <KeyboardAvoidingView style={styles.body} keyboardVerticalOffset={-initialInsets.bottom}>
          <RoomView
            roomInfo={roomInfo}
            pkstate={pkstate}
            media={media}
            chatStore={this.chatStore}
            mediaTest={mediaTestModal}
            onShare={this.share}
            onFollow={this.follow}
            onUserMenu={this.openUserMenu}
            onAlreadyPKUser1={this.askToAccept}
          />
          {loading ? <Connecting error={loadingError} /> : <SecondTap time={ARRIVAL} />}
        </KeyboardAvoidingView>
        {mediaTestModal && media.engine && (
          <MediaTestModal engine={media.engine} roomInfo={roomInfo} onDone={media.handleMediaTestDone} />
        )}
        <RoomDialogs
          dialog={dialogs[0]}
          roomInfo={roomInfo}
          pkstate={pkstate}
          onOpen={this.openDialog}
          onClose={this.closeDialog}
          onChangeType={this.changeType}
          onExit={() => this.exit()}
        />
        {pkresult && (
          <Layer visible animationType="none" label={this.props.t('pkResult')} onBack={this.closeResult}>
            <PKResultPage result={pkresult} onClose={this.closeResult} />
          </Layer>
        )}
      </Page>
    );
  }
}

const styles = StyleSheet.create({ body: { flex: 1 } });

export const RoomScreen = connectScreen(RoomScreenView, room);
