import { RefreshControl, StyleSheet } from 'react-native';

import { AppColors } from '#/common/theme';
import { ScrollView } from '#/components/ui/ScrollView';
import { BaseAuthorizedScreen } from './BaseAuthorizedScreen';
import type { ScreenProps } from './screenProps';

/**
 * A screen that is loaded again when its whole page is pulled down. It either has a `refresh` of its own, and calls
 * `refreshDone` when that has ended, well or badly; or it says in `_onRefresh` all that a pull does.
 */
export class RefreshableScreen<P extends ScreenProps = ScreenProps> extends BaseAuthorizedScreen<
  P,
  { refreshing: boolean }
> {
  override state = { refreshing: false };

  isRefreshing() {
    return this.state.refreshing;
  }

  refresh() {}

  refreshDone() {
    this.setState({ refreshing: false });
  }

  _onRefresh() {
    this.setState({ refreshing: true });
    this.refresh();
  }

  override render() {
    return (
      <ScrollView
        style={styles.screen}
        contentContainerStyle={styles.page}
        refreshControl={
          <RefreshControl
            colors={[AppColors.accent]}
            tintColor={AppColors.accent}
            refreshing={this.isRefreshing()}
            onRefresh={() => this._onRefresh()}
          />
        }
      >
        {super.render()}
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({ screen: { flex: 1 }, page: { flexGrow: 1 } });
