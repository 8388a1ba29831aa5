import { act } from '@testing-library/react';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { WebView as PhoneWebView, WebViewProps } from 'react-native-webview';

import { WebView as Frame } from '#/platform/webView/index.web';
import type { WebPage, WebViewHandle } from '#/platform/webView/types';

type Opened = {
  takeAway: () => void;
  mayLoad: (url: string, isTopFrame: boolean) => boolean;
  keepsTouches: boolean;
};
const opened = new Set<Opened>();
const isIphone = process.env.PHONE === 'ios';

/** The system needs the memory: what was a page is an empty box from now on. */
export const takePagesAway = () =>
  act(() => {
    for (const { takeAway } of opened) takeAway();
  });

/** Whether a frame within the page, such as a film, gets its content. Only iPhones ask the app about it. */
export const loadFrame = (url: string) =>
  !isIphone || [...opened].every(({ mayLoad }) => mayLoad(url, false));

/** Whether a finger that begins on a page can't scroll what is around it, as pages on Android may ask for. */
export const keepTouches = () => [...opened].some(({ keepsTouches }) => keepsTouches);

/** Android runs the app's scripts when a page is there with all that belongs to it. */
const afterPictures = (script = '') => `addEventListener('load', () => {${script}})`;

type Props = WebViewProps & { ref?: Ref<Partial<PhoneWebView>> };

/** A phone's web view, whose page lives in a frame. What the app allows the page to load is loaded in its place. */
export function WebView({ ref, source, onShouldStartLoadWithRequest, ...props }: Props) {
  const frame = useRef<WebViewHandle>(null);
  const [isEmpty, setEmpty] = useState(false);
  const { onMessage, onLoadEnd } = props;
  const tellLoss: ((event: never) => void) | undefined = isIphone
    ? props.onContentProcessDidTerminate
    : props.onRenderProcessGone;
  useImperativeHandle(ref, () => ({
    injectJavaScript(code: string) {
      const [, text = ''] = /\{data:(.*)\}\)\);true$/s.exec(code) ?? [];
      frame.current?.post(JSON.parse(text));
    },
    reload: () => frame.current?.reload(),
  }));
  const mayLoad = (url: string, isTopFrame = true) => {
    const event = {
      url,
      title: '',
      loading: false,
      canGoBack: false,
      canGoForward: false,
      lockIdentifier: 1,
    };
    const ofIphones = {
      isTopFrame,
      mainDocumentURL: isTopFrame ? url : 'about:blank',
      navigationType: isTopFrame ? 'click' : 'other',
    };
    return onShouldStartLoadWithRequest?.({ ...event, ...(isIphone && ofIphones) } as never) !== false;
  };
  useEffect(() => {
    const takeAway = () => {
      setEmpty(true);
      tellLoss?.({ nativeEvent: {} } as never);
    };
    const page = { takeAway, mayLoad, keepsTouches: props.nestedScrollEnabled === true };
    opened.add(page);
    return () => void opened.delete(page);
  });
  if (isEmpty) return null;
  return (
    <Frame
      ref={frame}
      source={source as WebPage}
      script={isIphone ? props.injectedJavaScript : afterPictures(props.injectedJavaScript)}
      scrollEnabled={props.scrollEnabled}
      style={[{ flex: 1 }, props.style]}
      onLoadEnd={() => onLoadEnd?.({ nativeEvent: {} } as never)}
      onMessage={(data) => onMessage?.({ nativeEvent: { data } } as never)}
      refuses={(url) => !mayLoad(url)}
    />
  );
}
