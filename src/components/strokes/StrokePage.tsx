import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { Text } from '#/components/ui/Text';
import { WebView } from '#/platform/webView';
import type { WebViewHandle } from '#/platform/webView/types';
import { t } from '#/translations';
import { NO_STROKES, StrokeOrderHtml, UNKNOWN_CHARACTER } from './StrokeOrderHtml';

/** What a page may be asked for. */
type StrokeRequest = 'animate' | 'quiz';
export type StrokePageHandle = { ask: (request: StrokeRequest) => void };

type Props = {
  ref?: Ref<StrokePageHandle>;
  /** One of `StrokeOrderHtml`. */
  page: () => string;
  char: string;
  /** What the page says of the writing. */
  onMessage?: (message: string) => void;
  /** The strokes can't be had, or are fetched once more. */
  onEmpty?: (isEmpty: boolean) => void;
  /** The learner's way on when there are no strokes. */
  onContinue?: () => void;
  /** It takes that one's place while they may still come. */
  onPostpone?: () => void;
  /** With the height of the page. */
  style: StyleProp<ViewStyle>;
  /** What is of use only while the character is there. */
  children?: ReactNode;
};

function Opened({ ref, page, char, onMessage, onEmpty, style, children, ...ways }: Props) {
  const [html] = useState(() => StrokeOrderHtml.putCharacter(page(), char));
  /** Why there are no strokes, in the page's words. */
  const [lack, setLack] = useState<string>();
  const showNotice = (reason?: string) => {
    setLack(reason);
    onEmpty?.(reason !== undefined);
  };
  const view = useRef<WebViewHandle>(null);
  const isLoaded = useRef(false);
  /** The latest request: a page that couldn't hear it yet, or opens anew, begins with it. */
  const asked = useRef<StrokeRequest>(null);
  const post = () => {
    if (isLoaded.current && asked.current) view.current?.post(asked.current);
  };
  const ask = (request: StrokeRequest) => {
    asked.current = request;
    post();
  };
  useImperativeHandle(ref, () => ({ ask }));
  const begin = () => {
    isLoaded.current = true;
    post();
  };
  const hear = (message: string) => {
    if (message !== NO_STROKES && message !== UNKNOWN_CHARACTER) return onMessage?.(message);
    isLoaded.current = false;
    showNotice(message);
  };
  if (lack) {
    const onContinue = (lack === NO_STROKES && ways.onPostpone) || ways.onContinue;
    return (
      <View style={[style, styles.notice]}>
        <Text look="note" style={styles.text}>
          {t('screens.course.unit:noStrokes')}
        </Text>
        <View style={styles.buttons}>
          <Button
            small
            title={t('components.base.loadScreenErrorHandler:reload')}
            onPress={() => showNotice()}
          />
          {onContinue && (
            <Button
              small
              kind="light"
              title={t('screens.course.unit:continue')}
              onPress={() => onContinue()}
            />
          )}
        </View>
      </View>
    );
  }
  return (
    <>
      <WebView
        ref={view}
        source={{ html }}
        scrollEnabled={false}
        style={style}
        onLoadEnd={begin}
        onMessage={hear}
      />
      {children}
    </>
  );
}

/** Shows how a character is written, or lets the learner write it. */
export const StrokePage = (props: Props) => <Opened key={props.char} {...props} />;

const styles = StyleSheet.create({
  notice: { alignItems: 'center', justifyContent: 'center', gap: AppSizes.paddingSml },
  text: { textAlign: 'center' },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: AppSizes.paddingSml,
  },
});
