import { StyleSheet } from 'react-native';

import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { formInput } from '#/components/form/FormField';
import { ListGroup } from '#/components/ui/ListRow';
import { SettingRow } from '#/components/ui/SettingRow';
import { TextInput } from '#/components/ui/TextInput';
import { RoomPage } from '../common/RoomPage';
import { RoomPageScreen } from '../common/RoomPageScreen';
import { PASSWORD_LENGTH, passwdSetting } from './reducer';

const { setRoomPasswd } = passwdSetting.steps;

type Props = PropsOf<typeof passwdSetting>;

/** The word that lets people into the room. Without one it is open to everybody. */
class PasswdSettingScreenView extends RoomPageScreen<Props, { password: string }> {
  override state = { password: this.params.password };

  override get actionHandlers() {
    return this.closeAfter(setRoomPasswd);
  }

  /** Blanks around it can't be seen, and nobody would come in without them. */
  private get password() {
    return this.state.password.trim();
  }

  private get isChanged() {
    return this.password !== this.params.password;
  }

  private save = () => {
    if (this.isChanged) this.props.setRoomPasswdAsync({ value: this.password });
  };

  override renderScreen() {
    const { t } = this.props;
    return (
      <RoomPage
        title={t('setRoomPasswd')}
        action={{ title: t('save'), disabled: !this.isChanged, onPress: this.save }}
        requesting={this.isActionExecuting(setRoomPasswd) && t('requesting')}
      >
        <ListGroup>
          <SettingRow
            label={t('password')}
            last
            value={
              <TextInput
                {...formInput}
                autoFocus
                maxLength={PASSWORD_LENGTH}
                placeholder={t('inputPassword')}
                accessibilityLabel={t('inputPassword')}
                returnKeyType="done"
                value={this.state.password}
                onChangeText={(password) => this.setState({ password })}
                onSubmitEditing={this.save}
                style={[formInput.style, styles.input]}
              />
            }
          />
        </ListGroup>
      </RoomPage>
    );
  }
}

const styles = StyleSheet.create({ input: { flex: 2, textAlign: 'right' } });

export const PasswdSettingScreen = connectScreen(PasswdSettingScreenView, passwdSetting);
