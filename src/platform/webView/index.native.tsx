import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView as PhoneWebView } from 'react-native-webview';

import { Logger } from '#/common/Logger';
import { appLife } from '#/platform/appLife';
import { links } from '#/platform/links';
import { system } from '#/platform/system';
import type { WebViewProps, WebView as WebViewType } from './types';
import { withScript } from './withScript';

/** The system may take the process of a page away, mostly while the app is. What is left of its view stays empty. */
function useViewWithPage() {
  const [run, setRun] = useState(0);
  const [lost, setLost] = useState<number>();
  const isLost = lost === run;
  useEffect(() => {
    if (!isLost) return;
    const openAnew = () => {
      if (appLife.state() === 'active') setRun(run + 1);
    };
    openAnew();
    return appLife.onChange(openAnew);
  }, [isLost, run]);
  return { run, isLost, lose: () => setLost(run) };
}

export const WebView = (({
  ref,
  source,
  script,
  onMessage,
  refuses,
  onLoadEnd,
  onError,
  scrollEnabled,
  holdsTouches = true,
  scalesPageToFit,
  style,
}: WebViewProps) => {
  const view = useRef<PhoneWebView>(null);
  useImperativeHandle(
    ref,
    () => ({
      // The package's own `postMessage` speaks to the window on iOS, and to the document on Android.
      post: (text) =>
        view.current?.injectJavaScript(
          `dispatchEvent(new MessageEvent('message',{data:${JSON.stringify(text)}}));true`,
        ),
      reload: () => view.current?.reload(),
      goBack: () => view.current?.goBack(),
      goForward: () => view.current?.goForward(),
    }),
    [],
  );
  const { run, isLost, lose } = useViewWithPage();
  const mayLoad = (url: string, isTopFrame?: boolean) => {
    // iOS also asks for a page that is given by its text.
    if (url === 'about:blank') return true;
    if (refuses?.(url)) return false;
    // And for each frame within a page. Android doesn't: there `isTopFrame` is never false.
    if (isTopFrame === false) return true;
    if ('uri' in source || url.startsWith('about:blank#')) return true;
    // There is no way back from it to a page without an address.
    void links.open(url).catch(Logger.log);
    return false;
  };
  // Android runs a script from outside only when the last picture has come or failed.
  const isWithin = script && 'html' in source && system.os === 'android';
  return (
    <View style={style}>
      {isLost || (
        <PhoneWebView
          key={run}
          ref={view}
          source={isWithin ? { html: withScript(source.html, script) } : source}
          originWhitelist={['*']}
          // iOS warns of a script without a value.
          injectedJavaScript={isWithin ? undefined : script && `${script};true`}
          onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
          onShouldStartLoadWithRequest={({ url, isTopFrame }) => mayLoad(url, isTopFrame)}
          onRenderProcessGone={lose}
          onContentProcessDidTerminate={lose}
          onLoadEnd={onLoadEnd}
          onError={onError}
          scrollEnabled={scrollEnabled}
          scalesPageToFit={scalesPageToFit}
          nestedScrollEnabled={holdsTouches}
          automaticallyAdjustContentInsets
          style={styles.clear}
        />
      )}
    </View>
  );
}) satisfies WebViewType;

const styles = StyleSheet.create({ clear: { backgroundColor: 'transparent' } });
