import { Component, createRef } from 'react';
import { type StatusBarStyle, StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { formInput } from '#/components/form/FormField';
import { Button } from '#/components/ui/Button';
import { DialogFrame } from '#/components/ui/DialogFrame';
import { ScreenIsShown } from '#/components/ui/Layer';
import { LoadingView } from '#/components/ui/LoadingView';
import { Text } from '#/components/ui/Text';
import { TextInput } from '#/components/ui/TextInput';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import type { ParamsOf } from '#/navigation/params';
import { RoomApi } from '#/services/rooms/RoomApi';
import { RoomService } from '#/services/rooms/RoomService';
import type { RoomInfo } from '#/services/rooms/types';
import { t } from '#/translations';

/** What a join begins with. */
export type RoomToJoin = Pick<RoomInfo, 'roomId'> & Partial<RoomInfo>;

type Props = { barStyle?: StatusBarStyle; barColor?: string };
type State = {
  roomInfo: RoomToJoin;
  joining: boolean;
  needPassword: boolean;
  password: string;
  error: string;
  /** The room that lets them in. */
  found?: ParamsOf<'screens.plazzo.room'>;
};

const idle = { joining: false, needPassword: false, error: '', found: undefined };
/** After this the keyboard comes up with the dialog, not before it. */
const FOCUS_DELAY = 100;

/** The joiners that are there, and the screens of open rooms, the latest last. */
const joiners: JoinRoomView[] = [];
const openRooms: object[] = [];
RoomService.events.on('onRoomMount', (screen) => openRooms.push(screen));
RoomService.events.on('onRoomUnmount', (screen) => {
  const place = openRooms.lastIndexOf(screen);
  if (place >= 0) openRooms.splice(place, 1);
});

/**
 * The one way into a room. It lies unseen in a screen, which calls it through a `ref`. What it finds out spares people a
 * room that wouldn't let them in; the room server has the last word.
 */
export class JoinRoomView extends Component<Props, State> {
  static override contextType = ScreenIsShown;
  override state: State = { ...idle, roomInfo: { roomId: 0 }, password: '' };
  private input = createRef<TextInput>();
  /** Counts the joins: whatever an earlier one still learns comes to nothing. */
  private join = 0;

  override componentDidMount() {
    joiners.push(this);
  }

  override componentDidUpdate(_: Props, { needPassword }: State) {
    if (this.state.needPassword && !needPassword) setTimeout(() => this.input.current?.focus(), FOCUS_DELAY);
    const { found } = this.state;
    // A chat may have been opened meanwhile: it stays.
    if (!found || !this.context) return;
    this.setState({ found: undefined });
    NavigationService.navigateToPage(this, NamespaceRegistry.screens.plazzo.room, found);
  }

  override componentWillUnmount() {
    this.join += 1;
    joiners.splice(joiners.lastIndexOf(this), 1);
  }

  isActiveHost = () => joiners.at(-1) === this;
  currentRoom = () => openRooms.at(-1);

  /** A number that no room has leads nowhere. */
  joinRoomByNo = (roomNo: string | number) => {
    const join = ++this.join;
    RoomApi.getRoomList(
      { roomNo, pageIndex: 1 },
      ({ rooms }) => {
        const room = rooms.find((each) => String(each.roomNo) === String(roomNo));
        if (room && join === this.join) void this.joinRoom(room);
      },
      () => {},
    );
  };

  joinRoom = async (roomInfo: RoomToJoin, keepPassword = false) => {
    const join = ++this.join;
    this.setState((state) => ({
      ...idle,
      roomInfo,
      joining: true,
      password: keepPassword ? state.password : '',
    }));
    const { serverAddress, roomId } = roomInfo;
    const found = await RoomService.getRoomInfo(serverAddress, roomId, RoomService.getUserId()).catch(
      () => undefined,
    );
    if (join !== this.join) return;
    if (found === undefined) this.refuse('getRoomError');
    else if (found === null) this.refuse('invalidRoom');
    else if (found.isblack) this.refuse('inBlacklist');
    else this._joinRoomWithData({ ...found, isFollowed: roomInfo.isFollowed ?? false });
  };

  private refuse(reason: 'getRoomError' | 'invalidRoom' | 'inBlacklist' | 'ownerNotInRoom') {
    this.setState(idle);
    ToastHelper.show({ text: t(`screens.plazzo.room:${reason}`), duration: 5000 });
  }

  _joinRoomWithData(room: RoomInfo) {
    const password = this.state.password.trim();
    const isOwner = room.ownerId === RoomService.getUserId();
    if (!isOwner && room.onlineCount <= 0) return this.refuse('ownerNotInRoom');
    const needsPassword = !isOwner && room.needPassword;
    if (needsPassword && RoomService.encryptPassword(password) !== room.password) {
      const error = password && t('screens.plazzo.room:passwordError');
      return this.setState({ joining: false, needPassword: true, error });
    }
    this.setState({ ...idle, found: { room, ...(needsPassword && { password }) } });
  }

  closeModal = () => this.setState({ needPassword: false });

  private tryPassword = () => void this.joinRoom(this.state.roomInfo, true);

  override render() {
    const { needPassword, joining } = this.state;
    return (
      <>
        {joining && !needPassword && (
          <LoadingView {...this.props} text={t('screens.plazzo.room:joiningRoom')} />
        )}
        {this.renderInputPassword()}
      </>
    );
  }

  private renderInputPassword() {
    const { needPassword, password, error } = this.state;
    const label = t('screens.plazzo.room:inputRoomPassword');
    return (
      <DialogFrame
        visible={needPassword}
        animationType="none"
        label={label}
        closeWhenTapOutside
        onHide={this.closeModal}
      >
        <View style={styles.box}>
          <View style={styles.field}>
            <TextInput
              {...formInput}
              ref={this.input}
              placeholder={label}
              accessibilityLabel={label}
              maxLength={16}
              returnKeyType="go"
              value={password}
              onChangeText={(typed) => this.setState({ password: typed, error: '' })}
              onSubmitEditing={this.tryPassword}
            />
          </View>
          {error !== '' && (
            <Text look="note" accessibilityRole="alert" style={styles.error}>
              {error}
            </Text>
          )}
          <Button title={t('screens.plazzo.room:joinRoom')} onPress={this.tryPassword} />
        </View>
      </DialogFrame>
    );
  }
}

const styles = StyleSheet.create({
  box: { gap: AppSizes.edge, padding: AppSizes.padding },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: AppSizes.touch,
    paddingHorizontal: AppSizes.paddingSml,
    borderWidth: 1,
    borderColor: AppColors.border,
    borderRadius: 8,
  },
  error: { color: AppColors.ground.danger },
});
