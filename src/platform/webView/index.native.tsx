import { useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView as PhoneWebView } from 'react-native-webview';

import type { WebViewProps, WebView as WebViewType } from './types';

export const WebView = (({
  ref,
  source,
  script,
  onMessage,
  refuses,
  onLoadEnd,
  onError,
  scrollEnabled,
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
  return (
    <View style={style}>
      <PhoneWebView
        ref={view}
        source={source}
        originWhitelist={['*']}
        // iOS warns of a script without a value.
        injectedJavaScript={script && `${script};true`}
        onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
        // iOS also asks for a page that is given by its text.
        onShouldStartLoadWithRequest={({ url }) => url === 'about:blank' || !refuses?.(url)}
        onLoadEnd={onLoadEnd}
        onError={onError}
        scrollEnabled={scrollEnabled}
        scalesPageToFit={scalesPageToFit}
        nestedScrollEnabled
        automaticallyAdjustContentInsets
        style={styles.clear}
      />
    </View>
  );
}) satisfies WebViewType;

const styles = StyleSheet.create({ clear: { backgroundColor: 'transparent' } });
