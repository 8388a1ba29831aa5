import { FlatList, StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors } from '#/common/theme';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { ScreenProps } from '#/components/base/screenProps';
import { EmptyState } from '#/components/ui/EmptyState';
import { ListRow } from '#/components/ui/ListRow';
import { Page } from '#/components/ui/Page';
import { toastHost } from '#/components/ui/ToastHost';
import { EmptyPicture } from '#/images/EmptyPicture';
import { NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import type { FoundUser } from '../AdminUserService';
import * as module from './reducer';
import { SearchHeader } from './SearchHeader';

const { admin } = NamespaceRegistry.screens;
const { searchUsers } = module.ManageUsersActionTypes;

const openDetails = ({ id, fullName: name, email, phone, icon }: FoundUser) =>
  NavigationService.navigateToPage(null, admin.userDetails, { id, name, email, phone, icon });

type Props = ScreenProps<typeof module.INITIAL_STATE, typeof module.Actions>;

/** Finds users by their address. */
class ManageUsersScreenView extends BaseAuthorizedScreen<Props, { text: string }> {
  override state = { text: '' };

  override get routeName() {
    return admin.manageUsers;
  }

  override get reducer() {
    return module.reducer;
  }

  private search = (text: string) => {
    this.setState({ text });
    if (!text) return;
    // The failure of the search before would lie on what this one finds.
    toastHost.hide();
    this.props.searchUsersAsync({ text });
  };

  private renderResult() {
    const users = this.getExecutedAction(searchUsers.ASYNC)?.data as FoundUser[] | undefined;
    if (users?.length)
      return (
        <FlatList
          data={users}
          keyExtractor={({ id }) => id}
          keyboardShouldPersistTaps="handled"
          ItemSeparatorComponent={Separator}
          renderItem={({ item }) => (
            <ListRow title={item.fullName} note={item.email} onPress={() => openDetails(item)} last />
          )}
        />
      );
    return (
      this.state.text !== '' && (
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
          isSearching={this.isActionExecuting(searchUsers.ASYNC)}
          onSearch={this.search}
          onCancel={() => NavigationService.navigateByAction(this, NavigationActionKind.BACK)}
        />
        {this.renderResult()}
      </Page>
    );
  }
}

const Separator = () => <View style={styles.separator} />;

export const ManageUsersScreen = connectScreen(ManageUsersScreenView, module);

const styles = StyleSheet.create({
  separator: { height: 2, backgroundColor: '#dddddd' },
  empty: { backgroundColor: AppColors.cardBackground },
});
