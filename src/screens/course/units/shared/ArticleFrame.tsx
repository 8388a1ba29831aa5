import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type DimensionValue, StyleSheet, useWindowDimensions, View } from 'react-native';

import { AppSizes } from '#/common/theme';
import { buildFilePathInUnits } from '#/common/utils/files';
import type { TextsByLanguage } from '#/common/utils/language';
import { AudioPlayerBar } from '#/components/media/AudioPlayerBar';
import { IsBelowFold } from '#/components/typing/keyboardRoom';
import { PYIMEManager } from '#/components/typing/PYIMEManager';
import { CollapsiblePanel, type CollapsiblePanelHandle } from '#/components/ui/CollapsiblePanel';
import { MoreBelow } from '#/components/ui/MoreBelow';
import { ScrollView } from '#/components/ui/ScrollView';
import { useMoreBelow } from '#/components/ui/useMoreBelow';
import { usePictureSize } from '#/components/ui/usePictureSize';
import { ZoomableImage } from '#/components/ui/ZoomableImage';
import { keyboard } from '#/platform/keyboard';
import { phoneColumn } from '#/platform/phoneColumn';
import { textSize } from '#/platform/textSize';
import { MIN_BODY } from '../base/BaseStandardUnit';
import { useCoveredEnd } from './ExerciseFrame';
import { PageTitle } from './PageTitle';
import { isLying } from './useIsLow';
import { useTightness } from './useTightness';

export type Article = {
  audioPath?: string;
  imagePath?: string;
  /** Its picture is the one that the runner has for the exercise. */
  useCover?: boolean;
};

export type ArticleFrameHandle = {
  /** Folds the picture, if it is high enough for that. */
  _folderCover(): void;
  /** Ends the recording. It begins anew when it is played again. */
  _stopPlayAudio(): void;
};

type Place = {
  hasTitle: boolean;
  hasSound: boolean;
  /** Nothing can be answered any more, so the questions need more room than the article. */
  isClosed: boolean;
  /** A teacher's comments stand below the questions. */
  hasComments: boolean;
};

const LOWEST = 50;
/** The same of an open one, with the line below it, and of the questions then. */
const LOWEST_OPEN = 150;
/** The most that the title takes of the window. */
const HIGHEST_TITLE = 0.25;

/** How high the picture is when it is folded, and at most when it is open. */
export function getPictureHeights({ hasTitle, hasSound, isClosed, hasComments }: Place, window: number) {
  const above = (hasSound ? 107 : 0) + (hasTitle ? 40 : 0);
  const folded = Math.max(0.25 * window - above, LOWEST);
  const open = hasComments ? 0.6 * window - 107 - above : (isClosed ? 0.5 : 0.7) * window - above;
  return { folded, open: Math.max(open, folded) };
}

type Props = {
  ref?: Ref<ArticleFrameHandle>;
  title?: TextsByLanguage | null;
  article?: Article | null;
  /** The picture of the exercise, for an article that asks for it. */
  cover?: string;
  isClosed: boolean;
  hasComments?: boolean;
  startsFolded?: boolean;
  /** How much the questions need at least. An open picture is lower for it. */
  room?: DimensionValue;
  /** The questions. They fill what is left and scroll by themselves. */
  children: ReactNode;
};

const pictureOf = (article?: Article | null, cover?: string) =>
  article?.useCover ? cover : article?.imagePath;

/** How much of the width the questions have. On a device that is held sideways the article is beside them. */
export const shareOfQuestions = (article?: Article | null, cover?: string) =>
  isLying() && (article?.audioPath || pictureOf(article, cover)) ? 0.5 : 1;

/** An article above the questions about it: its title, its recording, and its picture, which gives way to them. */
export function ArticleFrame({
  ref,
  title,
  article,
  cover,
  isClosed,
  hasComments = false,
  startsFolded = false,
  room = MIN_BODY,
  children,
}: Props) {
  // As it was when the exercise opened: nothing jumps when the answer has been handed in.
  const [{ sound, picture, heights }] = useState(() => {
    const [sound, picture] = [article?.audioPath, pictureOf(article, cover)].map((path) =>
      path ? buildFilePathInUnits(path) : undefined,
    );
    const place = { hasTitle: Boolean(title), hasSound: Boolean(sound), isClosed, hasComments };
    return { sound, picture, heights: getPictureHeights(place, phoneColumn.size().height) };
  });
  const [startsOpen] = useState(!startsFolded);
  const size = usePictureSize(picture);
  const hasCome = size !== undefined;
  // A late one comes folded while somebody writes, and would still push his field below the keyboard.
  useEffect(() => {
    const field = hasCome && PYIMEManager.currentFocusInput();
    if (field) field.lift.show?.(field.view);
  }, [hasCome]);
  const bar = useRef<AudioPlayerBar>(null);
  const panel = useRef<CollapsiblePanelHandle>(null);
  const [handle] = useState<ArticleFrameHandle>(() => ({
    _folderCover: () => panel.current?.toggleExpand(false),
    _stopPlayAudio: () => bar.current?._onPlayEnd(),
  }));
  useImperativeHandle(ref, () => handle, [handle]);
  useEffect(() => keyboard.onShow(handle._folderCover), [handle]);
  const questions = useRef<View>(null);
  const isTight = useTightness(questions);
  // What is lower than a folded picture can fold only now.
  useEffect(() => {
    if (isTight) handle._folderCover();
  }, [isTight, handle]);
  const { hasMore, watch } = useMoreBelow();
  const { height } = useWindowDimensions();
  const isBeside = shareOfQuestions(article, cover) < 1;
  const beside = isBeside && styles.beside;
  const coveredEnd = useCoveredEnd();
  const [page, setPage] = useState(0);
  const [above, setAbove] = useState(0);
  // Phones would let a picture that fills the rest of the page push the questions out of it.
  const highest = page > 0 ? page - above - LOWEST : undefined;
  // On a low page an open picture keeps some lines. Folded, it leaves the questions what they ask for.
  const most = Math.max(page - above - LOWEST_OPEN, LOWEST_OPEN, MIN_BODY * textSize.useScale());
  const need = page > 0 && typeof room === 'number' ? Math.min(room, most) : room;

  return (
    <View style={styles.frame} onLayout={({ nativeEvent }) => setPage(nativeEvent.layout.height)}>
      <View
        style={[beside, isTight && styles.away]}
        onLayout={({ nativeEvent }) => setAbove(nativeEvent.layout.height)}
      >
        <View>
          {/* In large letters a long one would leave no room for the questions. */}
          <ScrollView {...watch} alwaysBounceVertical={false} style={{ maxHeight: HIGHEST_TITLE * height }}>
            <PageTitle of={title} />
          </ScrollView>
          {hasMore && <MoreBelow height={20} />}
        </View>
        {sound && <AudioPlayerBar ref={bar} url={sound} style={styles.sound} />}
      </View>
      <CollapsiblePanel
        ref={panel}
        scrollEnabled
        keyboardShouldPersistTaps="always"
        // Beside the questions it takes nothing from them, and stays open.
        maxHeight={isBeside ? 0 : isTight ? LOWEST : heights.folded}
        scrollMaxHeight={isBeside ? height : heights.open}
        expanded={startsOpen}
        style={[styles.panel, beside, isBeside ? { marginBottom: coveredEnd } : { maxHeight: highest }]}
      >
        {picture && size && (
          <ZoomableImage
            source={{ uri: picture }}
            resizeMode="stretch"
            style={[{ width: '100%', aspectRatio: size.width / size.height }, !sound && styles.belowTitle]}
          />
        )}
      </CollapsiblePanel>
      <View ref={questions} style={[styles.questions, { flexBasis: need }, isBeside && styles.besideArticle]}>
        <IsBelowFold value>{children}</IsBelowFold>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  away: { display: 'none' },
  sound: { marginHorizontal: AppSizes.edge, marginBottom: AppSizes.paddingSml },
  belowTitle: { marginTop: AppSizes.paddingXs },
  // The picture makes room for the questions until it is as low as a folded one. Only then do they.
  panel: { flexShrink: 1000 },
  questions: { flexGrow: 1, flexShrink: 1 },
  beside: { marginRight: '50%' },
  besideArticle: { position: 'absolute', top: 0, bottom: 0, left: '50%', right: 0 },
});
