import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { AppConfig } from '#/common/AppConfig';
import { CALL_UP_APP_TYPE } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { ConfirmModal } from '#/components/ui/ConfirmModal';
import { KeyboardAvoidingView } from '#/components/ui/KeyboardAvoidingView';
import { Layer } from '#/components/ui/Layer';
import { NoticeModal } from '#/components/ui/NoticeModal';
import { Page } from '#/components/ui/Page';
import { Text } from '#/components/ui/Text';
import { NavigationService } from '#/navigation/NavigationService';
import { keyboard } from '#/platform/keyboard';
import { orientation } from '#/platform/orientation';
import { phoneColumn } from '#/platform/phoneColumn';
import { initialInsets } from '#/platform/safeArea';
import { ROOM_TYPE } from '#/services/rooms/constants';
import { KeepScreenOn } from '#/services/rooms/KeepScreenOn';
import type { FollowAnswer } from '#/services/rooms/RoomApi';
import type { RoomClient } from '#/services/rooms/RoomClient';
import { RoomMedia } from '#/services/rooms/RoomMedia';
import { RoomService } from '#/services/rooms/RoomService';
import type { PKPlayer, PKResult, PKState, RoomInfo } from '#/services/rooms/types';
import { colors } from '../colors';
import { PKResultPage } from '../common/PKResultPage';
import { serverText, showRefusal, showToast } from '../common/texts';
import { ChatStore } from './ChatStore';
import { noteSharedTalk, remindOfFriends } from './invitation';
import { acceptPK, launchForOwner } from './launchPK';
import { MediaTestModal } from './MediaTestModal';
import { RoomHeader } from './RoomHeader';
import { RoomMenus } from './RoomMenus';
import { RoomView } from './RoomView';
import { room } from './reducer';
import { ShareSheet } from './ShareSheet';
import { seatOwner } from './startMic';

const { loadScreenView, followRoom, unfollowRoom } = room.steps;
const {
  CONNECTERROR,
  JOINERROR,
  JOINSUCCESS,
  LEAVE_ROOM_REJOIN,
  LEAVE_ROOM_KICKOUT,
  PK_STATE_INIT,
  PK_STATE_WAIT,
  PK_STATE_READY,
} = RoomService;

/** The longest that a room waits for its own load, which brings a token that the room server takes. */
const PATIENCE = 5000;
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

const INVITATION =
  "{{name}} invite you join plazzo's {{type}} chatroom, click link to join chatroom {{link}}, roomid {{roomid}}";

/** In the window, as all positions of menus. */
const belowCross = () => ({
  x: phoneColumn.left() + phoneColumn.size().width,
  y: initialInsets.top + AppSizes.header,
});

const noDialogs = {
  changeTypeModal: false,
  /** Who is to be put on the blacklist. */
  addBlackModal: '',
  /** For how many minutes somebody has been here without friends. */
  shareNoticeModal: 0,
  openShareModal: false,
  closeConfirmModal: false,
  /** Camera and microphone are being tested. */
  mediaTestModal: false,
  /** One's own battle is about to be given up. */
  cancelPKModal: false,
  /** Somebody else has launched a battle before. */
  alreadyPKUser1Modal: null as PKPlayer | null,
};

const closed = {
  ...noDialogs,
  userMenu: null as { userId: string; x: number; y: number } | null,
  closeMenu: false,
};

type Props = PropsOf<typeof room>;
type State = typeof closed & {
  loading: boolean;
  loadingError: string;
  onlineCount: number;
  roomInfo: RoomInfo;
  pkstate: PKState;
  /** How the last battle has ended, until it is closed. */
  pkresult: PKResult | null;
};

/** A live room. It is left in one way only, whatever the reason: see `exit`. */
class RoomScreenView extends BaseAuthorizedScreen<Props, State> {
  override state: State = {
    ...closed,
    loading: true,
    loadingError: '',
    onlineCount: RoomService.users.size,
    roomInfo: this.params.room,
    pkstate: RoomService.pkstate,
    pkresult: null,
  };
  private chatStore = new ChatStore(this.props.t);
  private media = new RoomMedia((mediaTestModal) => this.setState({ mediaTestModal }), this.props.t);
  /** This screen's own visit. Another room may have begun one since. */
  private visit: RoomClient | undefined;
  /** Whether there is sound and picture. They start while the room loads. */
  private mediaStart: Promise<boolean> | undefined;
  private isConnecting = false;
  private hasJoined = false;
  private hasLeft = false;
  /** The room has been left behind a result that is still read. */
  private leaveLater?: () => void;
  private launcher = launchForOwner(
    () => this.state.pkresult !== null,
    (player) => this.askToAccept(player),
  );
  private stops: (() => void)[] = [];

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
    this.mediaStart = this.media.start(this.params.room.roomId).then(
      () => true,
      (error) => {
        Logger.log(error);
        return false;
      },
    );
    KeepScreenOn(true);
    orientation.portrait();
    const patience = setTimeout(this.connect, PATIENCE);
    this.stops = [
      ...this.listen(),
      () => clearTimeout(patience),
      seatOwner(),
      this.launcher.listen(),
      remindOfFriends(
        () => this.state.roomInfo.roomType === ROOM_TYPE.talk,
        (minutes) => this.setState({ shareNoticeModal: minutes }),
      ),
    ];
    RoomService.events.emit('onRoomMount', this);
  }

  override componentDidUpdate(
    ...before: Parameters<BaseAuthorizedScreen<Props, State>['componentDidUpdate']>
  ) {
    super.componentDidUpdate(...before);
    // Whoever accepts a battle has to see it begin.
    const { mediaTestModal, pkstate } = this.state;
    if (mediaTestModal && pkstate.state > PK_STATE_READY) this.media.handleMediaTestDone();
  }

  override componentWillUnmount() {
    RoomService.events.emit('onRoomUnmount', this);
    // A link or the end of the session takes the screen away without asking it.
    if (!this.hasLeft) this.endVisit();
    // As everywhere: an exercise that opens on a lying phone doesn't fit on one that is turned upright.
    orientation.portrait();
    super.componentWillUnmount();
  }

  /** The phone's way back first closes what is open. */
  override onBack() {
    if (this.state.userMenu || this.state.closeMenu) this.closeMenus();
    else this.close();
  }

  private connect = async () => {
    if (this.isConnecting || this.hasLeft) return;
    this.isConnecting = true;
    const { room: chosen, password } = this.params;
    const hasMedia = await this.mediaStart;
    if (this.hasLeft) return;
    if (!hasMedia) return this.setState({ loadingError: this.props.t('getRoomError') });
    RoomService.setUserId(this.props.userId ?? '');
    RoomService.setRoomId(chosen.roomId);
    RoomService.setPassword(password);
    RoomService.setServer(chosen.serverAddress);
    this.visit = RoomService.client;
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
        else count();
      }),
      events.on('onKickout', ({ msg }) => this.exit(serverText(msg))),
      events.on('onDisconnect', () => this.exit(t('disconnected with chat server'))),
      // Who follows a room isn't the room server's matter.
      events.on('onRoomInfo', (info) =>
        this.setState(({ roomInfo, closeMenu }) => ({
          roomInfo: { ...info, isFollowed: roomInfo.isFollowed },
          closeMenu: closeMenu && info.roomType === ROOM_TYPE.talk,
        })),
      ),
      events.on('onNotice', (text) => this.chatStore.addNotice(text)),
      events.on('onSysMsg', (key) => this.chatStore.addPlainTip(serverText(key))),
      events.on('onPKState', (pkstate) => this.setState({ pkstate })),
      events.on('onPKResult', (pkresult) => {
        keyboard.dismiss();
        this.setState({ pkresult, cancelPKModal: false });
      }),
    ];
  }

  private showConnectState = (state: number) => {
    if (this.hasJoined) return;
    this.hasJoined = state === JOINSUCCESS;
    const errors: Record<number, string> = {
      [CONNECTERROR]: this.props.t('disconnected with chat server'),
      [JOINERROR]: serverText(String(RoomService.connectError ?? '')),
    };
    this.setState({ loading: !this.hasJoined, loadingError: errors[state] ?? '' });
  };

  private get isOwner() {
    return this.state.roomInfo.ownerId === this.props.userId;
  }

  // Ways out

  /** What the cross does: it may ask first. */
  private close = () => {
    keyboard.dismiss();
    const { loading, roomInfo, pkstate } = this.state;
    const hasSeat = RoomService.userVideo(RoomService.userid) !== null;
    const isTalk = roomInfo.roomType === ROOM_TYPE.talk;
    if (loading || RoomService.connectState !== JOINSUCCESS) this.exit();
    else if (hasSeat && isTalk) this.setState({ closeMenu: true });
    else if (hasSeat && pkstate.state !== PK_STATE_INIT) this.setState({ cancelPKModal: true });
    else if (this.isOwner) this.setState({ closeConfirmModal: true });
    else this.exit();
  };

  /** Nobody is heard or seen any more, though the screen may stay for a while. */
  private endVisit() {
    this.hasLeft = true;
    for (const stop of this.stops) stop();
    if (this.visit === RoomService.client) RoomService.closeClient();
    this.media.release();
    KeepScreenOn(false);
  }

  /** A chat that a notice has opened over the room stays; the room goes when it is seen again. */
  private exit = (message?: string) => {
    if (this.hasLeft) return;
    this.endVisit();
    NavigationService.close(PAGES);
    const { state } = this;
    const names = Object.keys(noDialogs) as (keyof typeof noDialogs)[];
    const hasDialog = names.some((name) => state[name]);
    this.setState(closed);
    const leave = () => {
      NavigationService.leave(this.props);
      if (message) showToast(message);
    };
    if (state.pkresult && message) this.leaveLater = leave;
    else this.onceSeen(leave, hasDialog ? FAREWELL : 0);
  };

  // Battles

  private askToAccept = (alreadyPKUser1Modal: PKPlayer) => this.setState({ alreadyPKUser1Modal });

  /** What is asked before a battle is given up. */
  private get cancelQuestion() {
    const { pkstate, roomInfo } = this.state;
    if (pkstate.state > PK_STATE_WAIT) return 'cancelPKAndGiveup';
    // A room in which only the owner launches would launch the next one at once.
    return this.isOwner && roomInfo.challengeType === 0 ? 'cancelPKAndClose' : 'cancelPKNow';
  }

  private cancelPK = () => {
    const isWayOut = this.cancelQuestion === 'cancelPKAndClose';
    this.setState({ cancelPKModal: false });
    RoomService.cancelPK({}, showRefusal);
    if (isWayOut) this.exit();
  };

  private closeResult = () => {
    if (this.leaveLater) this.leaveLater();
    else this.setState({ pkresult: null }, this.launcher.launchNext);
  };

  // Menus and dialogs

  private closeMenus = () => this.setState({ userMenu: null, closeMenu: false });

  private openUserMenu = (userId: string, x: number, y: number) => {
    keyboard.dismiss();
    if (RoomMenus.hasItems(userId)) this.setState({ userMenu: { userId, x, y } });
  };

  private askForBlacklist = (userId: string) => this.setState({ addBlackModal: userId });

  private addBlacklist = () => {
    RoomService.addBlacklist({ userid: this.state.addBlackModal }, showRefusal);
    this.setState({ addBlackModal: '' });
  };

  private askForType = () => {
    keyboard.dismiss();
    const { roomInfo, pkstate } = this.state;
    if (roomInfo.roomType === ROOM_TYPE.pk && pkstate.state > PK_STATE_WAIT)
      showToast(this.props.t('can not change room type when pk is in progress'));
    else this.setState({ changeTypeModal: true });
  };

  private changeType = () => {
    const { pk, talk } = ROOM_TYPE;
    this.setState({ changeTypeModal: false });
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
    this.setState({ shareNoticeModal: 0, openShareModal: true });
  };

  private get invitation() {
    const { t } = this.props;
    const { roomNo, roomType } = this.state.roomInfo;
    const query = `callUpApp=${CALL_UP_APP_TYPE.PLAZZO}&action=joinroom&roomno=${roomNo}`;
    const url = `${AppConfig.APP_SERVICE_BASE}/CallUpApp.aspx?${query}`;
    const { name } = RoomService.getMyUser();
    const type = t(roomType === ROOM_TYPE.pk ? 'pk' : 'talk');
    return {
      url,
      title: t('plazzo chatroom'),
      message: t(INVITATION, { name, type, link: url, roomid: roomNo }),
    };
  }

  override renderScreen() {
    const { loading, roomInfo, onlineCount, mediaTestModal, pkstate, pkresult } = this.state;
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
        <KeyboardAvoidingView style={styles.body}>
          <RoomView
            roomInfo={roomInfo}
            pkstate={pkstate}
            media={this.media}
            chatStore={this.chatStore}
            mediaTest={mediaTestModal}
            onShare={this.share}
            onFollow={this.follow}
            onUserMenu={this.openUserMenu}
            onAlreadyPKUser1={this.askToAccept}
          />
          {loading && this.renderWaiting()}
        </KeyboardAvoidingView>
        {this.renderMenus()}
        {this.renderDialogs()}
        {this.renderBattleDialogs()}
        {pkresult && (
          <Layer visible animationType="none" label={this.props.t('pkResult')} onBack={this.closeResult}>
            <PKResultPage result={pkresult} onClose={this.closeResult} />
          </Layer>
        )}
      </Page>
    );
  }

  private renderWaiting() {
    const { loadingError } = this.state;
    return (
      <View style={styles.waiting}>
        {loadingError ? (
          <View style={styles.error}>
            <Text look="body" accessibilityRole="alert" style={styles.errorText}>
              {loadingError}
            </Text>
          </View>
        ) : (
          <>
            <ActivityIndicator size="large" color={AppColors.textWhite} />
            <Text look="body" style={styles.waitingText}>
              {this.props.t('connecting')}
            </Text>
          </>
        )}
      </View>
    );
  }

  private renderMenus() {
    const { userMenu, closeMenu } = this.state;
    const onHide = this.closeMenus;
    return (
      <>
        {userMenu && RoomMenus.renderUserMenu(userMenu.userId, this.askForBlacklist, { ...userMenu, onHide })}
        {closeMenu && RoomMenus.renderCloseMenu(this.exit, { ...belowCross(), onHide })}
      </>
    );
  }

  private renderBattleDialogs() {
    const { t } = this.props;
    const { cancelPKModal, alreadyPKUser1Modal } = this.state;
    const closeChallenge = () => this.setState({ alreadyPKUser1Modal: null });
    return (
      <>
        {cancelPKModal && (
          <ConfirmModal
            title={t('confirm')}
            text={t(this.cancelQuestion)}
            onOK={this.cancelPK}
            onCancel={() => this.setState({ cancelPKModal: false })}
          />
        )}
        {alreadyPKUser1Modal && (
          <ConfirmModal
            title={t('confirm')}
            text={t('{{name}} alreadyPKUser1', { name: alreadyPKUser1Modal.name })}
            onOK={() => {
              closeChallenge();
              void acceptPK();
            }}
            onCancel={closeChallenge}
          />
        )}
      </>
    );
  }

  private renderDialogs() {
    const { t } = this.props;
    const { roomInfo, changeTypeModal, addBlackModal, closeConfirmModal, shareNoticeModal, openShareModal } =
      this.state;
    const { engine, handleMediaTestDone } = this.media;
    const isPK = roomInfo.roomType === ROOM_TYPE.pk;
    return (
      <>
        {this.state.mediaTestModal && engine && (
          <MediaTestModal engine={engine} roomInfo={roomInfo} onDone={handleMediaTestDone} />
        )}
        {changeTypeModal && (
          <ConfirmModal
            title={t('switchConfirm')}
            text={t(isPK ? 'changeRoomTypeToTalk' : 'changeRoomTypeToPK')}
            onOK={this.changeType}
            onCancel={() => this.setState({ changeTypeModal: false })}
          />
        )}
        {addBlackModal !== '' && (
          <ConfirmModal
            title={t('confirm')}
            text={t('add user {{name}} to blacklist', { name: RoomService.users.get(addBlackModal)?.name })}
            onOK={this.addBlacklist}
            onCancel={() => this.setState({ addBlackModal: '' })}
          />
        )}
        {closeConfirmModal && (
          <ConfirmModal
            title={t('confirm')}
            text={t('are you sure to quit')}
            onOK={() => this.exit()}
            onCancel={() => this.setState({ closeConfirmModal: false })}
          />
        )}
        {shareNoticeModal > 0 && (
          <NoticeModal
            title={t('systemNotice')}
            text={t('you are join room {{minutes}} minutes, invite friends to join in', {
              minutes: shareNoticeModal,
            })}
            button1Text={t('inviteFriends')}
            onButton1={this.share}
            onCancel={() => this.setState({ shareNoticeModal: 0 })}
          />
        )}
        <ShareSheet
          {...this.invitation}
          visible={openShareModal}
          onShareDone={() => {
            if (!isPK) noteSharedTalk();
          }}
          onClose={() => this.setState({ openShareModal: false })}
        />
      </>
    );
  }
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  waiting: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: AppSizes.edge,
    backgroundColor: colors.waiting,
  },
  waitingText: { color: AppColors.textWhite },
  error: {
    maxWidth: 300,
    padding: AppSizes.padding,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  errorText: { color: AppColors.ground.danger, textAlign: 'center' },
});

export const RoomScreen = connectScreen(RoomScreenView, room);
