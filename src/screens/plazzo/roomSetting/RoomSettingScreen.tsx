/*
 * Shows a room's settings, removes the password by a switch and leads to other pages for the rest.
 * The room info comes from the store; only the switch has a state of its own, so that the password
 * row can appear before there is a password. That state returns to the saved value when new room
 * info arrives or saving fails. While mounted, the screen holds back what the room would do by
 * itself, through `onRoomSetting`.
 */
import { StyleSheet } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppSizes } from '#/common/theme';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { ListGroup } from '#/components/ui/ListRow';
import { ScrollView } from '#/components/ui/ScrollView';
import { SettingRow } from '#/components/ui/SettingRow';
import { Switch } from '#/components/ui/Switch';
import { Text } from '#/components/ui/Text';
import { NavigationService } from '#/navigation/NavigationService';
import { RoomService } from '#/services/rooms/RoomService';
import { RoomPage } from '../common/RoomPage';
import { RoomPageScreen } from '../common/RoomPageScreen';
import { PASSWORD_LENGTH } from '../passwdSetting/reducer';
import { roomSetting } from './reducer';

const { plazzo } = NamespaceRegistry.screens;
const { setRoomPasswd } = roomSetting.steps;

/**
 * Shown for a stored value longer than `PASSWORD_LENGTH`, with six dots whatever its real length.
 */
const HIDDEN = '••••••';

type Props = PropsOf<typeof roomSetting>;

/** What the owner may set while he is in his room. */
class RoomSettingScreenView extends RoomPageScreen<Props, { needPassword: boolean }> {
  /** The switch. It runs ahead of the room: turned on, it first shows where a password is typed. */
  override state = { needPassword: this.savedSwitch };

  /**
   * Without a value from the room the switch counts as off, as it does until the info has been
   * loaded.
   */
  private get savedSwitch() {
    return this.props.localState.roomInfo.needPassword ?? false;
  }

  /**
   * Reads the props when called, so from `componentDidUpdate` it already takes the new room info.
   */
  private resetSwitch = () => this.setState({ needPassword: this.savedSwitch });

  override get actionHandlers() {
    // A refusal need not bring a new `roomInfo`, on which `componentDidUpdate` relies, so the
    // switch is put back here.
    return on(setRoomPasswd, {
      error: ({ error }) => {
        this.resetSwitch();
        this.displayError(error);
      },
    });
  }

  override load() {
    super.load();
    this.props.loadRoomInfoAsync();
  }

  override componentDidMount() {
    super.componentDidMount();
    // `seatOwner` and `launchForOwner` listen to this: while it is true, they neither seat the
    // owner nor launch a battle for her.
    RoomService.events.emit('onRoomSetting', true);
  }

  override componentDidUpdate(previous: Props) {
    super.componentDidUpdate(previous);
    // The objects are compared, not their `needPassword`. If the switch was turned on without a
    // password and a new notice arrives, the flag is false before and after, and comparing it
    // would leave the switch on.
    if (previous.localState.roomInfo !== this.props.localState.roomInfo) this.resetSwitch();
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    // The counterpart to the event on mounting. Without it the listeners would go on holding back;
    // with it they try again at once.
    RoomService.events.emit('onRoomSetting', false);
  }

  private switchPassword = (needPassword: boolean) => {
    this.setState({ needPassword });
    // Turning off saves an empty password right away. Turning on only shows the row, and the room
    // hears of it when a password is saved on the next page.
    if (!needPassword) this.props.setRoomPasswdAsync({ value: '' });
  };

  override renderScreen() {
    const { t, localState } = this.props;
    // 0 or a missing value reads as `roomOwner` in the row below, anything else as `allUser`.
    const { challengeType } = localState.roomInfo;
    const notice = localState.roomInfo.notice ?? '';
    // The room may send null here. As an empty string it has a length to compare, and the row
    // shows the prompt instead.
    const password = localState.roomInfo.password ?? '';
    // Taken from the switch and not from the room, so the password row appears as soon as the
    // switch is turned on.
    const { needPassword } = this.state;
    // Most servers keep only the digest, which would mean nothing to the owner.
    const isKnown = password.length <= PASSWORD_LENGTH;
    // Shared by the row and the notice text beneath it, so a tap on either opens the editor with
    // the present notice.
    const editNotice = () => NavigationService.navigateToPage(this, plazzo.noticeSetting, { notice });
    return (
      <RoomPage
        title={t('roomSetting')}
        requesting={this.isActionExecuting(setRoomPasswd) && t('requesting')}
      >
        <ScrollView contentContainerStyle={styles.content}>
          <ListGroup>
            <SettingRow label={t('roomNotice')} last onPress={editNotice} />
            {notice !== '' && (
              <Text look="body" style={styles.notice} onPress={editNotice}>
                {notice}
              </Text>
            )}
          </ListGroup>
          <ListGroup>
            <SettingRow
              label={t('challengeMode')}
              value={t(challengeType ? 'allUser' : 'roomOwner')}
              last
              onPress={() => NavigationService.navigateToPage(this, plazzo.chmodeSetting, { challengeType })}
            />
          </ListGroup>
          <ListGroup>
            <SettingRow
              label={t('encrypt')}
              last={!needPassword}
              value={
                <Switch
                  accessibilityLabel={t('encrypt')}
                  value={needPassword}
                  onValueChange={this.switchPassword}
                />
              }
            />
            {needPassword && (
              <SettingRow
                label={t('setRoomPasswd')}
                value={isKnown ? password || t('inputPassword') : HIDDEN}
                last
                onPress={() =>
                  NavigationService.navigateToPage(this, plazzo.passwdSetting, {
                    password: isKnown ? password : '',
                  })
                }
              />
            )}
          </ListGroup>
          <ListGroup>
            <SettingRow
              label={t('roomBlackList')}
              last
              onPress={() => NavigationService.navigateToPage(this, plazzo.blackList)}
            />
          </ListGroup>
        </ScrollView>
      </RoomPage>
    );
  }
}

const styles = StyleSheet.create({
  content: { paddingBottom: AppSizes.padding },
  notice: { paddingHorizontal: AppSizes.edge, paddingBottom: AppSizes.edge },
});

export const RoomSettingScreen = connectScreen(RoomSettingScreenView, roomSetting);
