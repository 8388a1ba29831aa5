import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppSizes } from '#/common/theme';
import { connectScreen } from '#/components/base/connectScreen';
import { RefreshableScreen } from '#/components/base/RefreshableScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { LoadingPage } from '#/components/ui/LoadingPage';
import { Page } from '#/components/ui/Page';
import { NavigationService } from '#/navigation/NavigationService';
import { reviewHome } from './reducer';

const { review } = NamespaceRegistry.screens;
type Props = PropsOf<typeof reviewHome>;

/** How much the student has answered wrongly, and the way to do it once more. */
class ReviewHomeScreenView extends RefreshableScreen<Props> {
  override load() {
    this.props.loadScreenViewAsync();
  }

  override _onRefresh() {
    this.load();
  }

  /** Whoever comes back from a review finds what is left. */
  override componentDidUpdate(before: Props) {
    super.componentDidUpdate(before);
    if (this.props.navigation.isShown && !before.navigation.isShown) this.load();
  }

  private start = () => {
    const { total, units } = this.props.localState;
    if (total > 0) NavigationService.navigateToPage(this, review.review, { units });
  };

  override renderScreen() {
    const { t, localState } = this.props;
    if (!this.isActionDone(reviewHome.steps.loadScreenView)) return <LoadingPage title={t('review')} />;
    return (
      <Page>
        <AppHeader title={t('review')} onBack={NavigationService.goBack} />
        <ListGroup first>
          <ListRow
            left="notifications-outline"
            title={t('recentlyReviewed', { total: localState.total })}
            note={t('reviewWrongQuestions')}
            last
          />
        </ListGroup>
        <View style={styles.button}>
          <Button title={t('startReview')} onPress={this.start} />
        </View>
      </Page>
    );
  }
}

export const ReviewHomeScreen = connectScreen(ReviewHomeScreenView, reviewHome);

const styles = StyleSheet.create({ button: { padding: AppSizes.padding } });
