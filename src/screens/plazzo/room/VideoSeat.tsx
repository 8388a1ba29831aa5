/*
 * Draws one seat: free to tap, waiting in a battle, or taken, with picture, switches and menu.
 * `useSeat` starts from `RoomService.videos` and then follows the `startVideo` and `stopVideo`
 * events. A press on a switch changes nothing in that state by itself; it goes out through
 * `updateMic`, and the seat shows other flags once a `startVideo` event brings them.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { Avatar } from '#/components/ui/Avatar';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { rtc } from '#/platform/rtc';
import { MediaConfig } from '#/services/rooms/MediaConfig';
import { MediaPermissions } from '#/services/rooms/MediaPermissions';
import { updateMic } from '#/services/rooms/RoomMedia';
import { RoomService } from '#/services/rooms/RoomService';
import type { PKState, RoomInfo, Seat } from '#/services/rooms/types';
import { colors } from '../colors';
import { t } from '../common/texts';
import { AudioVolumeIcon, Signs, VideoIcon } from './SeatIcons';
import { startMic } from './startMic';

const { MIC_AUDIO_CLOSE, MIC_AUDIO_NOPERM, MIC_VIDEO_CLOSE, MIC_VIDEO_NOPERM, PK_STATE_WAIT } = RoomService;
/**
 * Each mask joins two flags: `flags & NO_SOUND` is zero only if neither is set, so one of them is
 * enough to show the sound as off.
 */
const NO_SOUND = MIC_AUDIO_CLOSE | MIC_AUDIO_NOPERM;
const NO_PICTURE = MIC_VIDEO_CLOSE | MIC_VIDEO_NOPERM;

export type SeatProps = {
  index: number;
  isPK: boolean;
  roomInfo: RoomInfo;
  pkstate: PKState;
  /** The test of camera and microphone shows the own picture meanwhile. */
  mediaTest: boolean;
  onUserMenu: (userId: string, x: number, y: number) => void;
};

/** Who sits there, as the room server last told it. */
function useSeat(index: number) {
  // This finds somebody who sat down before the seat was mounted, as the events tell only later
  // changes. It is read once per mount, so a mounted seat has to keep its index; `VideoPanel` sees
  // to that with its keys.
  const [seat, setSeat] = useState<Seat | undefined>(() => RoomService.videos[index]);
  useEffect(() => {
    const stops = [
      RoomService.events.on('startVideo', ({ userid, uin, flags, ...slot }) => {
        // The events tell of every seat, so others are passed over. A new object is stored each
        // time, so a change of flags alone also redraws the seat.
        if (slot.index === index) setSeat({ index, userid, uin, flags });
      }),
      RoomService.events.on('stopVideo', (slot) => {
        if (slot.index === index) setSeat(undefined);
      }),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [index]);
  return seat;
}

/** A seat before camera and microphone. */
export function VideoSeat(props: SeatProps) {
  const seat = useSeat(props.index);
  if (seat) return <TakenSeat {...props} seat={seat} />;
  // In a battle a free seat takes no tap; it only shows which of the two roles is still awaited.
  if (props.isPK)
    return (
      <View style={[styles.seat, styles.free]}>
        <Text look="note">{t('waitForJoin')}</Text>
        <RoleBadge index={props.index} />
      </View>
    );
  return (
    <Touchable style={[styles.seat, styles.free]} onPress={() => startMic(props.index)}>
      <Icon name="add-circle-outline" size={30} color={AppColors.link} />
      <Text look="strong" style={styles.upMic}>
        {t('upMic')}
      </Text>
    </Touchable>
  );
}

function TakenSeat({ isPK, roomInfo, pkstate, mediaTest, onUserMenu, seat }: SeatProps & { seat: Seat }) {
  const { userid, uin, flags, index } = seat;
  // Name, own id and ownership are read from `RoomService` while rendering, so a change there
  // shows only with the next render.
  const { name, icon } = RoomService.getUser(userid);
  const isMe = userid === RoomService.userid;
  // True for the room's owner on somebody else's seat, outside a battle. It opens the menu and the
  // one-way switches below.
  const rules = !isPK && !isMe && RoomService.isRoomOwner();
  // The flag goes last if it is set now, and second if it is not. With `MIC_VIDEO_CLOSE` set, the
  // call is `updateMic(index, 0, MIC_VIDEO_CLOSE)`.
  const toggle = (flag: number) => (flags & flag ? updateMic(index, 0, flag) : updateMic(index, flag, 0));
  /** A battle opens the camera by one's own switches, so they have to know. */
  const switchVideo = () => {
    // What is stored is the state after the press: if the close flag is set now, the camera is
    // about to open, so true is stored. On another's seat this is skipped, or an owner would
    // change her own setting by switching off a guest.
    if (isMe) MediaConfig.setVideoEnabled((flags & MIC_VIDEO_CLOSE) !== 0);
    toggle(MIC_VIDEO_CLOSE);
  };
  // An owner switches others off, never on.
  const maySwitchAudio = isMe ? !isPK && MediaPermissions.microphone : rules && !(flags & NO_SOUND);
  // Unlike the microphone, the own camera may be switched during a battle, too. On another's seat
  // the owner's own permissions play no part, only the flags of the person sitting there.
  const maySwitchVideo = isMe ? MediaPermissions.camera : rules && !(flags & NO_PICTURE);
  return (
    <View style={styles.seat}>
      {/* Also seen until the first picture has come. */}
      <Avatar icon={icon} size={60} letterSize={48} radius={0} style={[styles.fill, styles.face]} />
      {!(flags & NO_PICTURE) && <Picture channel={String(roomInfo.roomId)} {...{ isMe, mediaTest, uin }} />}
      {isPK && pkstate.state > PK_STATE_WAIT && <RoleBadge index={index} />}
      <View style={styles.foot}>
        <Signs>
          <AudioVolumeIcon
            uid={isMe ? 0 : uin}
            disabled={(flags & NO_SOUND) !== 0}
            onPress={maySwitchAudio ? () => toggle(MIC_AUDIO_CLOSE) : undefined}
          />
          <VideoIcon
            disabled={(flags & NO_PICTURE) !== 0}
            onPress={maySwitchVideo ? switchVideo : undefined}
          />
        </Signs>
        <Text look="caption" numberOfLines={1} style={styles.name}>
          {name}
        </Text>
      </View>
      {!isPK && (isMe || rules) && <MenuButton name={name} onPress={(x, y) => onUserMenu(userid, x, y)} />}
    </View>
  );
}

type PictureProps = { channel: string; isMe: boolean; mediaTest: boolean; uin: number };

/**
 * For the own seat nothing is drawn during the media test, which leaves the avatar behind it in
 * sight. Others are always shown by their `uin`.
 */
function Picture({ channel, isMe, mediaTest, uin }: PictureProps) {
  if (!isMe) return <rtc.RemoteView channel={channel} uin={uin} style={styles.fill} />;
  return mediaTest ? null : <rtc.LocalView channel={channel} style={styles.fill} />;
}

/** Who of the two in a battle sits there. */
const RoleBadge = ({ index }: { index: number }) => (
  <Text look="caption" style={[styles.role, { backgroundColor: colors.role[index] }]}>
    {t(index === 0 ? 'lanch' : 'acept')}
  </Text>
);

/** Tells its lower right corner. */
function MenuButton({ name, onPress }: { name: string; onPress: (x: number, y: number) => void }) {
  // The place is measured at the press, so it holds wherever the seat has moved meanwhile. A
  // button of 28 by 28 at 100, 50 gives 128, 78.
  const button = useRef<View>(null);
  return (
    <Touchable
      ref={button}
      accessibilityLabel={`${name}: ${t('more')}`}
      hitSlop={8}
      style={styles.menu}
      onPress={() => button.current?.measureInWindow((x, y, width, height) => onPress(x + width, y + height))}
    >
      <Icon name="ellipsis-horizontal" size={18} color={AppColors.textWhite} />
    </Touchable>
  );
}

/**
 * Avatar, picture, badge, foot and menu are all placed absolutely, so their order in `TakenSeat`
 * decides what covers what: the picture hides the face but not the switches.
 */
const styles = StyleSheet.create({
  seat: { flex: 1, overflow: 'hidden' },
  free: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    backgroundColor: colors.seat.free,
  },
  upMic: { color: AppColors.link },
  fill: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  // On a narrow phone the switches below it would else hide its lower half.
  face: { paddingBottom: 20 },
  foot: {
    position: 'absolute',
    bottom: 8,
    left: 8,
    right: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 6,
  },
  name: {
    flexShrink: 1,
    maxWidth: 80,
    paddingHorizontal: 8,
    borderRadius: 11,
    backgroundColor: colors.seat.ground,
    color: AppColors.textWhite,
    paddingVertical: 3,
  },
  role: {
    position: 'absolute',
    top: 5,
    left: 5,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 10,
    overflow: 'hidden',
    color: AppColors.textPrimary,
    fontWeight: '600',
  },
  menu: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: colors.seat.ground,
  },
});
