import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { ChoiceGroup } from '../common/ChoiceGroup';
import { RoomPage } from '../common/RoomPage';
import { RoomPageScreen } from '../common/RoomPageScreen';
import { chmodeSetting } from './reducer';

const { setRoomChmode } = chmodeSetting.steps;

type Props = PropsOf<typeof chmodeSetting>;

/** Who may launch a battle in the room. */
class ChmodeSettingScreenView extends RoomPageScreen<Props, { challengeType?: number }> {
  override state = { challengeType: this.params.challengeType };

  override get actionHandlers() {
    return this.closeAfter(setRoomChmode);
  }

  override renderScreen() {
    const { t, setRoomChmodeAsync } = this.props;
    const { challengeType: value } = this.state;
    return (
      <RoomPage
        title={t('chmodeSetting')}
        action={{
          title: t('finish'),
          disabled: value === undefined,
          onPress: () => value !== undefined && setRoomChmodeAsync({ value }),
        }}
        requesting={this.isActionExecuting(setRoomChmode) && t('requesting')}
      >
        <ChoiceGroup
          options={[
            { value: 1, label: t('allUser') },
            { value: 0, label: t('roomOwner') },
          ]}
          value={value}
          onChange={(challengeType) => this.setState({ challengeType })}
        />
      </RoomPage>
    );
  }
}

export const ChmodeSettingScreen = connectScreen(ChmodeSettingScreenView, chmodeSetting);
