/*
 * Draws the top bar of a room from its props alone and passes every press to the parent. While the
 * room is loading, the room number stands in the middle and the count of people is held back;
 * afterwards it is the other way round. The owner gets a button to change the type and one for the
 * settings, while others see the type as plain text. The way out is there in every case, so nobody
 * has to wait for the room in order to leave.
 */
import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { BackButton, HeaderBody, HeaderButton, HeaderLeft, HeaderRight } from '#/components/ui/Header';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { ROOM_TYPE } from '#/services/rooms/constants';
import type { RoomInfo } from '#/services/rooms/types';
import { textsOf } from '#/translations/textsOf';
import { colors } from '../colors';
import { t } from '../common/texts';

/**
 * The label of the settings button comes from the texts of the settings screen, a different group
 * from those of `t`.
 */
const settingTexts = textsOf('screens.plazzo.roomSetting');

type Props = {
  roomInfo: RoomInfo;
  /** The room hasn't let one in yet. */
  loading: boolean;
  /**
   * Not drawn before the room has let one in, so its value doesn't matter until then.
   */
  onlineCount: number;
  isOwner: boolean;
  /**
   * Can be reached by the owner only, and not while the room is loading.
   */
  onChangeType: () => void;
  onSettings: () => void;
  /**
   * Called without arguments; the press event isn't passed on.
   */
  onClose: () => void;
};

/** Who is in the room, what it is for, and the ways out. */
export function RoomHeader(props: Props) {
  const { roomInfo, loading, onlineCount, isOwner, onChangeType, onSettings, onClose } = props;
  // Made once for both cases below, so the owner's button and the plain label can't differ in
  // their text. Every type other than `pk` reads as talk.
  const type = (
    <Text look="note" style={styles.text}>
      {t(roomInfo.roomType === ROOM_TYPE.pk ? 'pk' : 'talk')}
    </Text>
  );
  return (
    <AppHeader
      backgroundColor={colors.header}
      bottomColor="transparent"
      androidStatusBarColor={colors.header}
      iosBarStyle="light-content"
    >
      <HeaderLeft style={styles.people}>
        {!loading && (
          <>
            <Icon name="people" size={20} color={AppColors.textWhite} />
            <Text look="note" style={styles.text}>
              {onlineCount}
              {t('people')}
            </Text>
          </>
        )}
      </HeaderLeft>
      <HeaderBody style={styles.middle}>
        {loading && (
          <Text look="note" style={styles.text}>
            {roomInfo.roomNo}
          </Text>
        )}
        {isOwner ? (
          <Touchable hitSlop={7} disabled={loading} style={styles.type} onPress={onChangeType}>
            {type}
            <Icon name="swap-horizontal" size={16} color={AppColors.textWhite} />
          </Touchable>
        ) : (
          <View style={styles.type}>{type}</View>
        )}
      </HeaderBody>
      <HeaderRight>
        {isOwner && !loading && (
          <HeaderButton
            icon="settings-outline"
            color={AppColors.textWhite}
            accessibilityLabel={settingTexts('roomSetting')}
            onPress={onSettings}
          />
        )}
        <BackButton closes color={AppColors.textWhite} onPress={() => onClose()} />
      </HeaderRight>
    </AppHeader>
  );
}

/**
 * The button is 30 high, and its `hitSlop` of 7 on each side makes 44 to touch. A radius of 15 is
 * half the height, which rounds the ends fully; change the two together.
 */
const styles = StyleSheet.create({
  people: { gap: 6, paddingLeft: 11 },
  middle: { flexDirection: 'row', gap: 10 },
  text: { color: AppColors.textWhite },
  type: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    height: 30,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: AppColors.textWhite,
    borderRadius: 15,
  },
});
