import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';

import type { WebViewProps, WebView as WebViewType } from './types';
import { withScript } from './withScript';

/** What a page sends to the app. */
type Sent = { message?: string; link?: string };

/** What web views on phones give a page. */
const BOOT = `<style>html{font-family:sans-serif}</style><script>
window.ReactNativeWebView = { postMessage: (text) => parent.postMessage({ message: String(text) }, '*') };
addEventListener('click', (event) => {
  const link = event.target.closest?.('a[href]');
  if (!link || event.defaultPrevented || link.getAttribute('href').startsWith('#')) return;
  event.preventDefault();
  parent.postMessage({ link: link.href }, '*');
});
</script>`;

/** A frame without an origin: nothing in it reaches what the app stores. */
export const WebView = (({
  ref,
  source,
  script = '',
  onMessage,
  refuses,
  onLoadEnd,
  scrollEnabled = true,
  style,
}: WebViewProps) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const [run, setRun] = useState(0);
  useImperativeHandle(
    ref,
    () => ({
      post: (text) => frame.current?.contentWindow?.postMessage(text, '*'),
      reload: () => setRun((last) => last + 1),
      goBack() {},
      goForward() {},
    }),
    [],
  );
  useEffect(() => {
    const hear = ({ source: sender, data }: MessageEvent<Sent | null>) => {
      if (!data || sender !== frame.current?.contentWindow) return;
      if (data.message !== undefined) onMessage?.(data.message);
      if (data.link !== undefined && !refuses?.(data.link)) window.open(data.link, '_blank', 'noopener');
    };
    addEventListener('message', hear);
    return () => removeEventListener('message', hear);
  }, [onMessage, refuses]);
  return (
    <View style={style}>
      <iframe
        key={run}
        ref={frame}
        title=" "
        sandbox="allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox"
        {...('html' in source ? { srcDoc: withScript(source.html, script, BOOT) } : { src: source.uri })}
        scrolling={scrollEnabled ? 'auto' : 'no'}
        onLoad={onLoadEnd}
        // Without `minHeight` it would lie over what stands below a lower view.
        style={{ flex: 1, minHeight: 0, width: '100%', border: 0 }}
      />
    </View>
  );
}) satisfies WebViewType;
