import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { Page } from '#/components/ui/Page';
import { ReviewDonePicture } from '#/images/ReviewDonePicture';
import { NavigationService } from '#/navigation/NavigationService';
import { useTexts } from '#/translations/useTexts';

const { member } = NamespaceRegistry.screens;

/** The chosen book is finished: there are others. */
export function CompleteCourseScreen() {
  const { t } = useTexts(member.completeCourse);
  return (
    <Page>
      <EmptyState text={t('completedCourse')} picture={<ReviewDonePicture />}>
        <Button title={t('reSelectBook')} onPress={() => NavigationService.goTo([member.bookList])} />
      </EmptyState>
    </Page>
  );
}
