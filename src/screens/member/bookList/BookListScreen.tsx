import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { AppHeader } from '#/components/ui/AppHeader';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { NavigationService } from '#/navigation/NavigationService';
import { bookList } from './reducer';

const { member } = NamespaceRegistry.screens;

/** The books that a student may learn from. */
class BookListScreenView extends BaseAuthorizedScreen<PropsOf<typeof bookList>> {
  override load() {
    this.props.loadScreenViewAsync();
  }

  override renderScreen() {
    if (!this.isLoaded) return <LoadingIndicator />;
    const { courses } = this.props.localState;
    return (
      <Page>
        <AppHeader title="Tovira" onBack={() => NavigationService.navigateToPage(this, member.default)} />
        <ScrollView>
          <ListGroup first>
            {courses.map(({ id, title, description }, i) => (
              <ListRow
                key={id}
                left="book-outline"
                title={<Text look="strong">{title}</Text>}
                note={description}
                last={i === courses.length - 1}
                onPress={() => NavigationService.navigateToPage(this, member.studyTaskChoice, { id, title })}
              />
            ))}
          </ListGroup>
        </ScrollView>
      </Page>
    );
  }
}

export const BookListScreen = connectScreen(BookListScreenView, bookList);
