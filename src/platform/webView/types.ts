import type { ComponentType, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** A page's own text, or its address. */
export type WebPage = { html: string } | { uri: string };

/** A page that is shown. */
export type WebViewHandle = {
  /** The page hears it as a "message" of its window, whose `data` is the text. */
  post(text: string): void;
  reload(): void;
  /** Through the pages that its links have led to. A browser opens these in tabs of their own. */
  goBack(): void;
  goForward(): void;
};

export type WebViewProps = {
  ref?: Ref<WebViewHandle>;
  source: WebPage;
  /**
   * Runs once the page is there, whatever scripts the page itself forbids. In the browser only for a page that is
   * given by its text.
   */
  script?: string;
  /** What the page says with `window.ReactNativeWebView.postMessage(text)`. */
  onMessage?: (text: string) => void;
  /** Links that the page mustn't follow. */
  refuses?: (url: string) => boolean;
  onLoadEnd?: () => void;
  /** An address that can't be loaded. A browser shows its own page and doesn't tell. */
  onError?: () => void;
  /** Whether the page scrolls where it is longer than its box; true unless given. */
  scrollEnabled?: boolean;
  /** On Android a finger that begins on the page scrolls nothing around it; true unless given. */
  holdsTouches?: boolean;
  /** Android draws a page that is too wide smaller; true unless given. */
  scalesPageToFit?: boolean;
  /** The page lets the ground show through where it has none itself. */
  style?: StyleProp<ViewStyle>;
};

/** A page within a screen. It can't reach anything of the app. */
export type WebView = ComponentType<WebViewProps>;
