import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { EmptyState } from '#/components/ui/EmptyState';
import { FlatList } from '#/components/ui/FlatList';
import { ListRow } from '#/components/ui/ListRow';
import { Page } from '#/components/ui/Page';
import { EmptyPicture } from '#/images/EmptyPicture';
import { NavigationService } from '#/navigation/NavigationService';
import type { FoundUser } from '../AdminUserService';
import { colors } from '../colors';
import { manageUsers } from './reducer';
import { SearchHeader } from './SearchHeader';

const { admin } = NamespaceRegistry.screens;
const { searchUsers } = manageUsers.steps;

const openDetails = ({ id, fullName: name, email, phone, icon }: FoundUser) =>
  NavigationService.navigateToPage(null, admin.userDetails, { id, name, email, phone, icon });

/** Finds users by their address. */
class ManageUsersScreenView extends BaseAuthorizedScreen<PropsOf<typeof manageUsers>, { text: string }> {
  override state = { text: '' };

  private search = (text: string) => {
    this.setState({ text });
    if (text) this.props.searchUsersAsync({ email: text });
  };

  private renderResult() {
    const users = this.answerTo(searchUsers);
    if (users?.length)
      return (
        <FlatList
          data={users}
          keyExtractor={({ id }) => id}
          ItemSeparatorComponent={Separator}
          renderItem={({ item }) => (
            <ListRow title={item.fullName} note={item.email} onPress={() => openDetails(item)} last />
          )}
        />
      );
    // Before that nobody knows.
    const hasEnded = this.state.text !== '' && !this.isActionExecuting(searchUsers);
    return (
      hasEnded && (
        <View style={styles.empty}>
          <EmptyState text={this.props.t('noResult')} picture={<EmptyPicture size={120} />} />
        </View>
      )
    );
  }

  override renderScreen() {
    const { t } = this.props;
    return (
      <Page>
        <SearchHeader
          placeholder={t('enterEmail')}
          cancel={t('cancel')}
          isSearching={this.isActionExecuting(searchUsers)}
          onSearch={this.search}
          onCancel={NavigationService.goBack}
        />
        {this.renderResult()}
      </Page>
    );
  }
}

const Separator = () => <View style={styles.separator} />;

export const ManageUsersScreen = connectScreen(ManageUsersScreenView, manageUsers);

const styles = StyleSheet.create({
  separator: { height: 2, backgroundColor: colors.separator },
  empty: { backgroundColor: AppColors.cardBackground },
});
