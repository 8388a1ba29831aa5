import { StyleSheet } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { WebView } from '#/platform/webView';
import { plainPage } from '../common/plainPage';
import { RoomPage } from '../common/RoomPage';
import { RoomPageScreen } from '../common/RoomPageScreen';

const webView = plainPage(NamespaceRegistry.screens.plazzo.webView);

/** A page of the web, such as the terms. */
class RoomWebViewScreenView extends RoomPageScreen<PropsOf<typeof webView>> {
  override renderScreen() {
    const { title, url } = this.params;
    return (
      <RoomPage title={title}>
        <WebView source={{ uri: url }} style={styles.page} />
      </RoomPage>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1 } });

export const RoomWebViewScreen = connectScreen(RoomWebViewScreenView, webView);
