import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { ListPage } from '#/components/ui/ListPage';
import { LoadingPage } from '#/components/ui/LoadingPage';
import { NavigationService } from '#/navigation/NavigationService';
import { openCentre } from '../openCentre';
import { bookList } from './reducer';

const { member } = NamespaceRegistry.screens;

/** The books that a student may learn from. */
class BookListScreenView extends BaseAuthorizedScreen<PropsOf<typeof bookList>> {
  override load() {
    this.props.loadScreenViewAsync();
  }

  override renderScreen() {
    if (!this.isLoaded) return <LoadingPage onBack={openCentre} />;
    const { courses } = this.props.localState;
    return (
      <ListPage
        onBack={openCentre}
        entries={courses.map(({ id, title, description }) => ({
          title,
          note: description,
          left: 'book-outline',
          onPress: () => NavigationService.navigateToPage(this, member.studyTaskChoice, { id, title }),
        }))}
      />
    );
  }
}

export const BookListScreen = connectScreen(BookListScreenView, bookList);
