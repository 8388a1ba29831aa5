import { StyleSheet } from 'react-native';

import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { FormColumn } from '#/components/form/FormColumn';
import { TextInput } from '#/components/ui/TextInput';
import { RoomPage } from '../common/RoomPage';
import { RoomPageScreen } from '../common/RoomPageScreen';
import { noticeSetting } from './reducer';

const { setRoomNotice } = noticeSetting.steps;

type Props = PropsOf<typeof noticeSetting>;

/** What everybody reads who comes into the room. */
class NoticeSettingScreenView extends RoomPageScreen<Props, { notice: string }> {
  override state = { notice: this.params.notice };

  override get actionHandlers() {
    return this.closeAfter(setRoomNotice);
  }

  override renderScreen() {
    const { t, setRoomNoticeAsync } = this.props;
    const { notice } = this.state;
    return (
      <RoomPage
        title={t('roomNotice')}
        action={{
          title: t('save'),
          disabled: notice === this.params.notice,
          onPress: () => setRoomNoticeAsync({ value: notice }),
        }}
        requesting={this.isActionExecuting(setRoomNotice) && t('requesting')}
      >
        <FormColumn>
          <TextInput
            multiline
            maxLength={200}
            placeholder={t('inputRoomNotice')}
            placeholderTextColor={AppColors.placeholder}
            accessibilityLabel={t('inputRoomNotice')}
            value={notice}
            onChangeText={(typed) => this.setState({ notice: typed })}
            style={styles.input}
          />
        </FormColumn>
      </RoomPage>
    );
  }
}

const styles = StyleSheet.create({
  input: {
    ...TextLooks.body,
    minHeight: 160,
    marginTop: AppSizes.padding,
    padding: AppSizes.edge,
    textAlignVertical: 'top',
    backgroundColor: AppColors.cardBackground,
  },
});

export const NoticeSettingScreen = connectScreen(NoticeSettingScreenView, noticeSetting);
