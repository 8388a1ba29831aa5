/*
 * Lets a person try camera and microphone in a dialog, with a picture of himself and two switches.
 * While it is open, `useTestChannel` keeps the engine in a channel of its own, whose name the
 * local view needs as well. The switches write to the shared `MediaConfig`, so what is chosen here
 * isn't undone on closing; its `changed` event draws the dialog again.
 */
import { useEffect, useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Logger } from '#/common/Logger';
import { AppSizes } from '#/common/theme';
import { Avatar } from '#/components/ui/Avatar';
import { Button } from '#/components/ui/Button';
import { CardLayer } from '#/components/ui/CardLayer';
import { CheckBox } from '#/components/ui/CheckBox';
import { rtc } from '#/platform/rtc';
import type { RtcEngine } from '#/platform/rtc/types';
import { ROOM_TYPE } from '#/services/rooms/constants';
import { MediaChannel } from '#/services/rooms/MediaChannel';
import { MediaConfig } from '#/services/rooms/MediaConfig';
import { MediaPermissions } from '#/services/rooms/MediaPermissions';
import { RoomService } from '#/services/rooms/RoomService';
import type { RoomInfo } from '#/services/rooms/types';
import { textsOf } from '#/translations/textsOf';
import { AudioVolumeIcon, Signs, VideoIcon } from './SeatIcons';

const t = textsOf('components.plazzo.mediaTestModal');

type Props = {
  engine: RtcEngine;
  roomInfo: RoomInfo;
  /** However it is closed, the same follows. */
  onDone: () => void;
};

/** Phones measure a microphone only while it is sent somewhere: here to a channel in which nobody else is. */
function useTestChannel(engine: RtcEngine) {
  // Made once and then kept, because a new name would make the effect leave the channel and join
  // another.
  const [name] = useState(() => `media_test_${RoomService.userid}`);
  useEffect(() => {
    const place = new MediaChannel(engine, name);
    // The role is set before the token is asked for, so it has been requested by the time of
    // joining.
    void place.set('broadcaster', true);
    RoomService.mediaTestToken(({ data, message }) => {
      // Without a token the dialog stays usable: the failure is only logged and nothing is joined.
      if (data) void place.join(data.token, RoomService.uin);
      else Logger.log(`There is no channel for the test: ${message}`);
    });
    // Runs on closing, and also before another engine or name is taken up.
    return () => void place.release();
  }, [engine, name]);
  return name;
}

/** Shows a person to himself before the others see and hear him. */
export function MediaTestModal({ engine, roomInfo, onDone }: Props) {
  const channel = useTestChannel(engine);
  // `MediaConfig` lives outside React, so a change in it draws nothing by itself. The count has no
  // meaning; raising it forces a new drawing, which reads the values afresh.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => MediaConfig.events.on('changed', redraw), []);

  const { microphone, camera } = MediaPermissions;
  // The wish and the permission must both be there. With audio enabled but no microphone allowed,
  // the box is unticked, and it is disabled too since `switchAudio` is undefined.
  const isHeard = MediaConfig.audioEnabled && microphone;
  const isSeen = MediaConfig.videoEnabled && camera;
  // In a battle everybody has to be heard.
  const switchAudio =
    microphone && roomInfo.roomType !== ROOM_TYPE.pk
      ? () => MediaConfig.setAudioEnabled(!MediaConfig.audioEnabled)
      : undefined;
  // An undefined handler also serves as the sign that disables the check box below. Unlike sound,
  // the picture may be switched off in a battle.
  const switchVideo = camera ? () => MediaConfig.setVideoEnabled(!MediaConfig.videoEnabled) : undefined;
  return (
    <CardLayer
      visible
      closes="cross"
      animationType="none"
      title={t('audio_video_test')}
      onBack={onDone}
      buttons={<Button title={t('ok')} onPress={onDone} />}
    >
      <View style={styles.preview}>
        <Avatar
          icon={RoomService.getMyUser().icon}
          size={100}
          letterSize={96}
          radius={0}
          style={styles.fill}
        />
        {isSeen && <rtc.LocalView channel={channel} style={styles.fill} />}
        <View style={styles.signs}>
          <Signs>
            <AudioVolumeIcon uid={0} disabled={!isHeard} onPress={switchAudio} />
            <VideoIcon disabled={!isSeen} onPress={switchVideo} />
          </Signs>
        </View>
      </View>
      <CheckBox checked={isHeard} label={t('enableAudio')} disabled={!switchAudio} onPress={switchAudio} />
      <CheckBox checked={isSeen} label={t('enableVideo')} disabled={!switchVideo} onPress={switchVideo} />
    </CardLayer>
  );
}

/**
 * The ratio is about 1.67, so a preview 300 wide is 180 high. Cutting off the overflow gives the
 * video the rounded corners as well.
 */
const styles = StyleSheet.create({
  preview: { aspectRatio: 1 / 0.6, borderRadius: AppSizes.corner, overflow: 'hidden' },
  fill: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  signs: { position: 'absolute', left: 10, bottom: 10 },
});
