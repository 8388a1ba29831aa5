import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { NavigationService } from '#/navigation/NavigationService';
import { RoomService } from '#/services/rooms/RoomService';
import { ChoiceGroup } from '../common/ChoiceGroup';
import { plainPage } from '../common/plainPage';
import { RoomPage } from '../common/RoomPage';
import { RoomPageScreen } from '../common/RoomPageScreen';
import { showRefusal } from '../common/texts';

const banChat = plainPage(NamespaceRegistry.screens.plazzo.banChat);

const HOUR = 60;
const DAY = 24 * HOUR;

/** For how long somebody may not write in the room. */
class BanChatScreenView extends RoomPageScreen<PropsOf<typeof banChat>, { minutes: number }> {
  override state = { minutes: HOUR };

  /** The room itself shows what comes of it. */
  private ban = () => {
    RoomService.banTextChat({ userid: this.params.userid, minutes: this.state.minutes }, showRefusal);
    NavigationService.goBack();
  };

  override renderScreen() {
    const { t } = this.props;
    return (
      <RoomPage title={t('banTextChat')} action={{ title: t('ok'), onPress: this.ban }}>
        <ChoiceGroup
          options={[
            { value: HOUR, label: t('1 hour') },
            { value: DAY, label: t('1 day') },
          ]}
          value={this.state.minutes}
          onChange={(minutes) => this.setState({ minutes })}
        />
      </RoomPage>
    );
  }
}

export const BanChatScreen = connectScreen(BanChatScreenView, banChat);
