import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { ListPage } from '#/components/ui/ListPage';
import { LoadingPage } from '#/components/ui/LoadingPage';
import { NavigationService } from '#/navigation/NavigationService';
import { courseList } from './reducer';

const { course } = NamespaceRegistry.screens;

/** All courses that the service offers. */
class CourseListScreenView extends BaseAuthorizedScreen<PropsOf<typeof courseList>> {
  override load() {
    this.props.loadScreenViewAsync();
  }

  override renderScreen() {
    if (!this.isLoaded) return <LoadingPage />;
    return (
      <ListPage
        entries={this.props.localState.courseList.map(({ id, title, description }) => ({
          title,
          note: description,
          left: 'library-outline',
          onPress: () => NavigationService.navigateToPage(this, course.details, { id }),
        }))}
      />
    );
  }
}

export const CourseListScreen = connectScreen(CourseListScreenView, courseList);
