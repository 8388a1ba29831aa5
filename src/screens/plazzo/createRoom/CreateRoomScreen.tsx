import { createRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { on } from '#/components/base/BaseReducerScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { Text } from '#/components/ui/Text';
import { DoorPicture } from '#/images/DoorPicture';
import { ErrorPicture } from '#/images/ErrorPicture';
import { NavigationService } from '#/navigation/NavigationService';
import { RoomService } from '#/services/rooms/RoomService';
import type { RoomInfo } from '#/services/rooms/types';
import { i18n } from '#/translations';
import { JoinRoomView } from '../common/JoinRoomView';
import { RoomPage } from '../common/RoomPage';
import { RoomPageScreen } from '../common/RoomPageScreen';
import { CreateRoomForm } from './CreateRoomForm';
import { createRoom } from './reducer';

const steps = createRoom.steps;

/** What the service's refusals begin with, and what they mean. */
const REASONS = {
  'Violation of UNIQUE KEY constraint': 'phoneAlreadyUsed',
  'Incorrect Phone Verify Code': 'Incorrect Verify Code',
} as const;

type Props = PropsOf<typeof createRoom>;
type State = {
  loading: boolean;
  loadingError: string;
  room: RoomInfo | null;
  /** The latest refusal after which something was typed. */
  answered?: ApiError | null;
};

/** The way to a room of one's own. Whoever has one already is led into it. */
class CreateRoomScreenView extends RoomPageScreen<Props, State> {
  override state: State = { loading: true, loadingError: '', room: null };
  private joiner = createRef<JoinRoomView>();

  /** The page on which the country is chosen shares the slice, and tells of its failures itself. */
  override get actionHandlers() {
    return {
      ...on(steps.loadScreenView, {
        error: ({ error }) => this.props.navigation.isShown && this.displayError(error),
      }),
      ...on(steps.loadCountryList, {}),
      // Why the service refuses stands in the form.
      ...on(steps.sendSmsCode, {}),
      ...on(steps.createRoom, { done: ({ data }) => this.welcome(data) }),
    };
  }

  override componentDidMount() {
    super.componentDidMount();
    void this.findRoom();
  }

  private findRoom = async () => {
    this.setState({ loading: true, loadingError: '' });
    try {
      this.setState({ room: await RoomService.getMyRoom(), loading: false });
    } catch {
      this.setState({ loading: false, loadingError: this.props.t('loadingError') });
    }
  };

  private reasonOf({ message }: ApiError) {
    const known = Object.entries(REASONS).find(([beginning]) => message.startsWith(beginning));
    return i18n.t(known ? known[1] : message, { ns: NamespaceRegistry.screens.plazzo.createRoom });
  }

  /** Who comes back here from the congratulation has a room. */
  private welcome(room: RoomInfo) {
    this.setState({ room });
    NavigationService.navigateToPage(this, NamespaceRegistry.screens.plazzo.createRoomResult, {
      result: room,
    });
    RoomService.events.emit('reloadRooms');
  }

  override renderScreen() {
    const { t } = this.props;
    return (
      <RoomPage
        title={t('createRoom')}
        requesting={this.isActionExecuting(steps.createRoom) && t('Requesting')}
      >
        {this.renderContent()}
        <JoinRoomView ref={this.joiner} barStyle="dark-content" barColor={AppColors.cardBackground} />
      </RoomPage>
    );
  }

  private renderContent() {
    const { t, localState, sendSmsCodeAsync, createRoomAsync, closeCountDown } = this.props;
    const { loading, loadingError, room } = this.state;
    if (loading)
      return (
        <View style={styles.waiting}>
          <ActivityIndicator size="large" color={AppColors.accent} />
          <Text look="note">{t('loading')}</Text>
        </View>
      );
    if (loadingError)
      return (
        <EmptyState picture={<ErrorPicture />} text={loadingError}>
          <Button title={t('retry')} style={styles.button} onPress={this.findRoom} />
        </EmptyState>
      );
    if (room)
      return (
        <EmptyState picture={<DoorPicture />} text={t('You already have room')}>
          <Button
            title={t('Join room')}
            style={styles.button}
            onPress={() => this.joiner.current?.joinRoom(room)}
          />
        </EmptyState>
      );
    const refusal = this.latestOf([steps.sendSmsCode, steps.createRoom])?.error;
    const isOpen = refusal && refusal !== this.state.answered;
    return (
      <CreateRoomForm
        t={t}
        country={localState.currentCountry}
        countDownStarted={localState.countDownStarted}
        isSending={this.isActionExecuting(steps.sendSmsCode)}
        error={isOpen ? this.reasonOf(refusal) : ''}
        onType={() => this.setState({ answered: refusal })}
        onGetCode={sendSmsCodeAsync}
        onApply={createRoomAsync}
        closeCountDown={closeCountDown}
      />
    );
  }
}

const styles = StyleSheet.create({
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: AppSizes.edge },
  button: { minWidth: 200 },
});

export const CreateRoomScreen = connectScreen(CreateRoomScreenView, createRoom);
