import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button } from '#/components/ui/Button';
import { Page } from '#/components/ui/Page';
import { LevelPicture } from '#/images/LevelPicture';
import { type Navigation, NavigationService } from '#/navigation/NavigationService';
import { useTexts } from '#/translations/useTexts';

const { course } = NamespaceRegistry.screens;

/** Stands before a study task: the way into it, and to all that its course holds. */
export function CourseUnitLayoutScreen({ navigation }: { navigation: Navigation }) {
  const { t } = useTexts(course.unitlayout);
  const { courseId, studyTaskId, units, startIndex } = NavigationService.getNavParams<
    typeof course.unitlayout
  >({ navigation });
  return (
    <Page>
      <AppHeader title="Tovira" onBack={NavigationService.goBack} />
      <View style={styles.content}>
        <LevelPicture />
        <Button
          kind="success"
          style={styles.start}
          title={t('startLearning')}
          onPress={() => NavigationService.goTo([course.unit, { courseId, studyTaskId, units, startIndex }])}
        />
        <Button
          kind="plain"
          textStyle={styles.link}
          title={t('viewUnitList')}
          onPress={() => NavigationService.goTo([course.details, { id: courseId, showUnitList: true }])}
        />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20 },
  start: { width: 280, minHeight: 50 },
  link: { textDecorationLine: 'underline' },
});
