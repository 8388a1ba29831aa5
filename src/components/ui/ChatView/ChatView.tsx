import { Component, createRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { Emitter } from '#/common/Emitter';
import { WebView } from '#/platform/webView';
import type { WebViewHandle } from '#/platform/webView/types';
import { chatPage, chatPageScript } from './chatPage';

export type ChatEntry = { html: string; time: string };

/** The lines of a chat, with what happens to them. */
export type ChatLines = {
  msgs: ChatEntry[];
  maxMsg: number;
  events: Emitter<{ add: [entry: ChatEntry]; set: [entries: ChatEntry[]] }>;
};

type Props = {
  store: ChatLines;
  style?: StyleProp<ViewStyle>;
  /** Somebody has touched a link. The place is measured in the window. */
  onClick?: (touch: { globalX: number; globalY: number; url: string }) => void;
  onHeight?: (height: number) => void;
};

type Report = { type?: string; x?: number; y?: number; url?: string; new_height?: number };

/** No link of the chat leads out of it. */
const refuses = () => true;

/** Shows a chat that was written as HTML. Its page is filled from the store whenever it is there anew. */
export class ChatView extends Component<Props> {
  private page = createRef<WebViewHandle>();
  private container = createRef<View>();
  private isReady = false;
  private height = 0;
  private stopListening: (() => void)[] = [];

  override componentDidMount() {
    const { events } = this.props.store;
    this.stopListening = [events.on('set', this.onSetMsgs), events.on('add', this.onAddMsg)];
  }

  override componentWillUnmount() {
    for (const stop of this.stopListening) stop();
  }

  scrollToEnd = () => this._sendAction('SCROLL_END');
  queryHeight = () => this._sendAction('QUERY_HEIGHT');

  private onAddMsg = (entry: ChatEntry) => {
    this._sendAction('ADD_HTML', entry);
    this.scrollToEnd();
  };

  private onSetMsgs = (entries: ChatEntry[]) => {
    this._sendAction('CLEAR');
    for (const entry of entries) this._sendAction('ADD_HTML', entry);
  };

  private _initView = () => {
    this.isReady = true;
    this._sendAction('INIT');
    this.onSetMsgs(this.props.store.msgs);
    this.scrollToEnd();
  };

  /** A page that isn't there yet will be filled from the store. */
  private _sendAction(type: string, data?: ChatEntry) {
    if (this.isReady) this.page.current?.post(JSON.stringify({ type, data }));
  }

  private hear = (text: string) => {
    const { type, x = 0, y = 0, url = '', new_height: height }: Report = JSON.parse(text);
    const { onClick, onHeight } = this.props;
    if (type === 'click')
      this.container.current?.measureInWindow((left, top) =>
        onClick?.({ globalX: left + x, globalY: top + y, url }),
      );
    else if (height !== undefined) onHeight?.(height);
  };

  override render() {
    const { store, style } = this.props;
    return (
      <View
        ref={this.container}
        style={style}
        onLayout={({ nativeEvent: { layout } }) => {
          if (layout.height !== this.height) this.scrollToEnd();
          this.height = layout.height;
        }}
      >
        <WebView
          ref={this.page}
          source={source}
          script={chatPageScript(store.maxMsg)}
          refuses={refuses}
          onMessage={this.hear}
          onLoadEnd={this._initView}
          style={styles.page}
        />
      </View>
    );
  }
}

const source = { html: chatPage };
const styles = StyleSheet.create({ page: { flex: 1 } });
