import { act } from '@testing-library/react';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { WebView as PhoneWebView, WebViewProps } from 'react-native-webview';

import { WebView as Frame } from '#/platform/webView/index.web';
import type { WebPage, WebViewHandle } from '#/platform/webView/types';

const opened = new Set<() => void>();

/** The system needs the memory: what was a page is an empty box from now on. */
export const takePagesAway = () =>
  act(() => {
    for (const takeAway of opened) takeAway();
  });

type Props = WebViewProps & { ref?: Ref<Partial<PhoneWebView>> };

/** A phone's web view, whose page lives in a frame. What the app allows the page to load is loaded in its place. */
export function WebView({ ref, source, onShouldStartLoadWithRequest, ...props }: Props) {
  const frame = useRef<WebViewHandle>(null);
  const [isEmpty, setEmpty] = useState(false);
  const { onMessage, onLoadEnd } = props;
  const tellLoss: ((event: never) => void) | undefined =
    process.env.PHONE === 'ios' ? props.onContentProcessDidTerminate : props.onRenderProcessGone;
  useImperativeHandle(ref, () => ({
    injectJavaScript(code: string) {
      const [, text = ''] = /\{data:(.*)\}\)\);true$/s.exec(code) ?? [];
      frame.current?.post(JSON.parse(text));
    },
    reload: () => frame.current?.reload(),
  }));
  useEffect(() => {
    const takeAway = () => {
      setEmpty(true);
      tellLoss?.({ nativeEvent: {} } as never);
    };
    opened.add(takeAway);
    return () => void opened.delete(takeAway);
  });
  if (isEmpty) return null;
  return (
    <Frame
      ref={frame}
      source={source as WebPage}
      script={props.injectedJavaScript}
      scrollEnabled={props.scrollEnabled}
      style={[{ flex: 1 }, props.style]}
      onLoadEnd={() => onLoadEnd?.({ nativeEvent: {} } as never)}
      onMessage={(data) => onMessage?.({ nativeEvent: { data } } as never)}
      refuses={(url) => onShouldStartLoadWithRequest?.({ url } as never) === false}
    />
  );
}
