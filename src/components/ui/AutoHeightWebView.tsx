import { type Ref, useCallback, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Logger } from '#/common/Logger';
import { AppColors, AppSizes } from '#/common/theme';
import { links } from '#/platform/links';
import { system } from '#/platform/system';
import { WebView } from '#/platform/webView';
import type { WebPage, WebViewHandle } from '#/platform/webView/types';
import { textsOf } from '#/translations/textsOf';
import { AutoHeightPageScript } from './articlePage';
import { Button } from './Button';
import { Text } from './Text';

const t = textsOf('components.ui.autoHeightWebView');

export type AutoHeightWebViewHandle = { reload(): void; onBack(): void; onForward(): void };

type Props = {
  ref?: Ref<AutoHeightWebViewHandle>;
  source: WebPage;
  /** When false, the view keeps `defaultHeight`. */
  autoHeight?: boolean;
  /** Until the page has told its height. */
  defaultHeight?: number;
  /** A longer page scrolls within it; -1 for no limit. */
  maxHeight?: number;
  /** Draws a page that is too wide smaller (Android). */
  scalesPageToFit?: boolean;
  /** How wide the page takes itself; empty leaves it to the page. */
  metaContent?: string;
  enableAnimation?: boolean;
  animationDuration?: number;
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /** Lets the page scroll even when it fits. */
  scrollEnabled?: boolean;
};

/** A page as high as its content, so that it flows with what stands around it. It fades in once its height is known. */
export function AutoHeightWebView({
  ref,
  source,
  autoHeight = true,
  defaultHeight,
  maxHeight = -1,
  scalesPageToFit = true,
  metaContent = 'width=device-width, initial-scale=1',
  enableAnimation = true,
  animationDuration = 555,
  containerStyle,
  style,
  scrollEnabled = false,
}: Props) {
  const view = useRef<WebViewHandle>(null);
  const [pageHeight, setPageHeight] = useState<number>();
  const [failed, setFailed] = useState<string>();
  /** Two fingers have been on it. On Android they enlarge it, and then one has to move it within its box. */
  const [isPinched, setPinched] = useState(false);
  const [opacity] = useState(() => new Animated.Value(enableAnimation ? 0 : 1));
  useImperativeHandle(
    ref,
    () => ({
      reload() {
        setFailed(undefined);
        view.current?.reload();
      },
      onBack: () => view.current?.goBack(),
      onForward: () => view.current?.goForward(),
    }),
    [],
  );

  const getHeight = (ofPage: number) => (maxHeight > 0 ? Math.min(ofPage, maxHeight) : ofPage);
  // A phone's web view without any height may never draw its page.
  const firstHeight = defaultHeight ?? (autoHeight ? 1 : undefined);
  const height = autoHeight && pageHeight !== undefined ? getHeight(pageHeight) : firstHeight;

  // The page tells its height several times; the same one changes nothing.
  const _onMessage = useCallback((text: string) => {
    if (text.trim() && Number.isFinite(Number(text))) setPageHeight(Math.trunc(Number(text)));
  }, []);

  // Only once: whoever reads goes on reading while pictures come and make the page higher.
  const hasText = pageHeight !== undefined;
  useLayoutEffect(() => {
    if (!enableAnimation || !hasText) return;
    opacity.setValue(0);
    const fading = Animated.timing(opacity, {
      toValue: 1,
      duration: animationDuration,
      useNativeDriver: system.nativeDriver,
    });
    fading.start();
    return () => fading.stop();
  }, [hasText, enableAnimation, animationDuration, opacity]);

  const content = 'uri' in source ? source.uri : source.html;
  if (failed === content) return <Failed page={source} />;
  const fitsWidth = scalesPageToFit && system.os === 'android';
  const scrolls = scrollEnabled || (pageHeight ?? 0) > (height ?? 0);
  return (
    <Animated.View
      onTouchStart={({ nativeEvent }) => nativeEvent.touches.length > 1 && setPinched(true)}
      style={[containerStyle, { height, opacity }]}
    >
      <WebView
        ref={view}
        source={source}
        script={AutoHeightPageScript(fitsWidth, metaContent)}
        scalesPageToFit={fitsWidth}
        onMessage={_onMessage}
        onError={() => setFailed(content)}
        scrollEnabled={scrolls}
        holdsTouches={scrolls || isPinched}
        style={[style, { height }]}
      />
    </Animated.View>
  );
}

/** A page that can't be loaded may still open in the phone's own browser. */
const Failed = ({ page }: { page: WebPage }) => (
  <View style={styles.failed}>
    <Text look="body" style={styles.note}>
      {t('OpenLinkErrorNote')}
    </Text>
    {'uri' in page && (
      <Button small title={t('OpenInBrowser')} onPress={() => links.open(page.uri).catch(Logger.log)} />
    )}
  </View>
);

const styles = StyleSheet.create({
  failed: { alignItems: 'center', gap: AppSizes.edge, padding: AppSizes.padding },
  note: { color: AppColors.textQuiet, textAlign: 'center' },
});
