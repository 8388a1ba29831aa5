import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { sound } from '#/components/media/sound';
import { Button } from '#/components/ui/Button';
import { CommonModal } from '#/components/ui/CommonModal';
import { ScalableText } from '#/components/ui/ScalableText';
import { locale } from '#/platform/locale';
import { textsOf } from '#/translations/textsOf';
import type { TeacherComments } from './answeredUnit';

const t = textsOf('screens.homework.homeworkhistory');

type Props = {
  /** Unset where the teacher hasn't given one. */
  score?: number;
  comments: TeacherComments | null;
};

/** What the teacher gave and said. */
export const CommentBar = ({ score, comments }: Props) => (
  <View style={styles.bar}>
    {score !== undefined && (
      <ScalableText look="body">
        {t('result')}
        <ScalableText look="strong" style={styles.score}>
          {t('score', { score: (100 * score).toFixed(0) })}
        </ScalableText>
      </ScalableText>
    )}
    <View style={styles.buttons}>
      {comments?.audioPath ? <Voice path={comments.audioPath} /> : null}
      {comments?.comments ? <Words text={comments.comments} /> : null}
    </View>
  </View>
);

function Voice({ path }: { path: string }) {
  const isPlaying = sound.usePlaying()?.path === path;
  useLayoutEffect(() => sound.stop, []);
  return (
    <Button
      small
      kind="light"
      icon={isPlaying ? 'stop' : 'volume-medium'}
      title={t(isPlaying ? 'stop' : 'play')}
      style={styles.button}
      onPress={() => (isPlaying ? sound.stop() : sound.play(path))}
    />
  );
}

function Words({ text }: { text: string }) {
  const dialog = useRef<CommonModal>(null);
  const open = () =>
    dialog.current?.show({
      showModalHeader: true,
      headerSubject: t('textComments'),
      showCloseButton: true,
      body: (
        <ScalableText ref={locale.inChinese} look="body">
          {text}
        </ScalableText>
      ),
    });
  return (
    <>
      <Button
        small
        kind="light"
        icon="chatbox-ellipses"
        title={t('textComments')}
        style={styles.button}
        onPress={open}
      />
      <CommonModal
        childRef={(shown) => {
          dialog.current = shown;
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    gap: AppSizes.paddingSml,
    paddingVertical: AppSizes.paddingSml,
    paddingHorizontal: AppSizes.edge,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: AppColors.border,
    backgroundColor: AppColors.cardBackground,
  },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: AppSizes.paddingSml,
    width: '100%',
  },
  // On a narrow phone they stand one below the other.
  button: { flexGrow: 1, maxWidth: 290 },
  score: { color: AppColors.ground.danger },
});
