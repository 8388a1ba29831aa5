import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { BaseAuthorizedScreen } from '#/components/base/BaseAuthorizedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { ListPage } from '#/components/ui/ListPage';
import { LoadingPage } from '#/components/ui/LoadingPage';
import { NavigationService } from '#/navigation/NavigationService';
import { courseDetails } from './reducer';

const { course } = NamespaceRegistry.screens;

/** The sections of a course. */
class CourseDetailsScreenView extends BaseAuthorizedScreen<PropsOf<typeof courseDetails>> {
  override load() {
    this.props.loadScreenViewAsync({ id: this.params.id });
  }

  override renderScreen() {
    const { courseDetails: details, sections } = this.props.localState;
    if (!this.isLoaded || !details) return <LoadingPage />;
    const { id: courseId, productId } = details;
    return (
      <ListPage
        entries={sections.map(({ id, title, description }) => ({
          title,
          note: description,
          left: 'albums-outline',
          onPress: () =>
            NavigationService.navigateToPage(this, course.section, { id, title, courseId, productId }),
        }))}
      />
    );
  }
}

export const CourseDetailsScreen = connectScreen(CourseDetailsScreenView, courseDetails);
