import { CourseDetailsScreen } from '#/screens/course/details/CourseDetailsScreen';
import { CourseListScreen } from '#/screens/course/list/CourseListScreen';
import { CourseSectionScreen } from '#/screens/course/section/CourseSectionScreen';
import { CourseUnitScreen } from '#/screens/course/unit/CourseUnitScreen';
import { CourseUnitLayoutScreen } from '#/screens/course/unitlayout/CourseUnitLayoutScreen';
import { RecordSettingScreen } from '#/screens/course/units/recording/settings/RecordSettingScreen';
import { UnitViewScreen } from '#/screens/course/unitview/UnitViewScreen';
import { ExampleScreen } from '#/screens/example/ExampleScreen';
import { GalleryScreen } from '#/screens/gallery/GalleryScreen';
import { ClassRankingScreen } from '#/screens/homework/classranking/ClassRankingScreen';
import { HistoryPreviewScreen } from '#/screens/homework/historypreview/HistoryPreviewScreen';
import { HomeworkCompleteScreen } from '#/screens/homework/homeworkcomplete/HomeworkCompleteScreen';
import { HomeworkHistoryScreen } from '#/screens/homework/homeworkhistory/HomeworkHistoryScreen';
import { HomeworkUnitScreen } from '#/screens/homework/homeworkunit/HomeworkUnitScreen';
import { PracticeResultScreen } from '#/screens/homework/practiceresult/PracticeResultScreen';
import { ReviewUnitScreen } from '#/screens/homework/reviewunit/ReviewUnitScreen';
import { BookListScreen } from '#/screens/member/bookList/BookListScreen';
import { LevelChoiceScreen } from '#/screens/member/chineseTest/LevelChoiceScreen';
import { CompleteCourseScreen } from '#/screens/member/completeCourse/CompleteCourseScreen';
import { MemberHomeScreen } from '#/screens/member/default/MemberHomeScreen';
import { StartTestScreen } from '#/screens/member/startTest/StartTestScreen';
import { StudyTaskChoiceScreen } from '#/screens/member/studyTaskChoice/StudyTaskChoiceScreen';
import { TestDescriptionScreen } from '#/screens/member/testDecription/TestDescriptionScreen';
import { TestResultScreen } from '#/screens/member/testResult/TestResultScreen';
import { TestUnitScreen } from '#/screens/member/testUnit/TestUnitScreen';
import { DownloadHomeworkScreen } from '#/screens/offline/downloadHomework/DownloadHomeworkScreen';
import { OfflineHomeworkListScreen } from '#/screens/offline/homeworkList/OfflineHomeworkListScreen';
import { OfflineManageHomeScreen } from '#/screens/offline/manageHome/OfflineManageHomeScreen';
import { PlanCompleteScreen } from '#/screens/parlova/complete/PlanCompleteScreen';
import { PracticePlanHomeScreen } from '#/screens/parlova/default/PracticePlanHomeScreen';
import { LevelScreen } from '#/screens/parlova/level/LevelScreen';
import { PlanScreen } from '#/screens/parlova/plan/PlanScreen';
import { PlanPracticeScreen } from '#/screens/parlova/practice/PlanPracticeScreen';
import { PlanPracticeResultScreen } from '#/screens/parlova/practiceResult/PlanPracticeResultScreen';
import { PlanRankingScreen } from '#/screens/parlova/ranking/PlanRankingScreen';
import { PlanSettingsScreen } from '#/screens/parlova/settings/PlanSettingsScreen';
import { ReviewResultScreen } from '#/screens/review/completeReview/ReviewResultScreen';
import { ReviewHomeScreen } from '#/screens/review/default/ReviewHomeScreen';
import { WrongAnswerReviewScreen } from '#/screens/review/review/WrongAnswerReviewScreen';
import type { AreaScreens } from '../routes';

export const screens: AreaScreens<
  'homework' | 'example' | 'gallery' | 'offline' | 'course' | 'parlova' | 'member' | 'review'
> = {
  'screens.homework.historypreview': () => HistoryPreviewScreen,
  'screens.homework.homeworkunit': () => HomeworkUnitScreen,
  'screens.homework.homeworkcomplete': () => HomeworkCompleteScreen,
  'screens.homework.practiceresult': () => PracticeResultScreen,
  'screens.homework.homeworkhistory': () => HomeworkHistoryScreen,
  'screens.homework.reviewunit': () => ReviewUnitScreen,
  'screens.homework.classranking': () => ClassRankingScreen,
  'screens.example': () => ExampleScreen,
  gallery: () => GalleryScreen,
  'screens.offline.offlineManageHome': () => OfflineManageHomeScreen,
  'screens.offline.offlineHomeworkList': () => OfflineHomeworkListScreen,
  'screens.offline.offlineDownloadHomework': () => DownloadHomeworkScreen,
  'screens.course.recordsetting': () => RecordSettingScreen,
  'screens.course.unit': () => CourseUnitScreen,
  'screens.course.list': () => CourseListScreen,
  'screens.course.details': () => CourseDetailsScreen,
  'screens.course.section': () => CourseSectionScreen,
  'screens.course.unitlayout': () => CourseUnitLayoutScreen,
  'screens.course.unitview': () => UnitViewScreen,
  'screens.parlova.ranking': () => PlanRankingScreen,
  'screens.parlova.practice': () => PlanPracticeScreen,
  'screens.parlova.practiceresult': () => PlanPracticeResultScreen,
  'screens.parlova.complete': () => PlanCompleteScreen,
  'screens.parlova.default': () => PracticePlanHomeScreen,
  'screens.parlova.level': () => LevelScreen,
  'screens.parlova.plan': () => PlanScreen,
  'screens.parlova.settings': () => PlanSettingsScreen,
  'screens.member.defaultHome': () => MemberHomeScreen,
  'screens.member.bookList': () => BookListScreen,
  'screens.member.studyTaskChoice': () => StudyTaskChoiceScreen,
  'screens.member.completeCourse': () => CompleteCourseScreen,
  'screens.member.chineseTest': () => LevelChoiceScreen,
  'screens.member.startTest': () => StartTestScreen,
  'screens.member.testDecription': () => TestDescriptionScreen,
  'screens.member.testUnit': () => TestUnitScreen,
  'screens.member.testResult': () => TestResultScreen,
  'screens.review.default': () => ReviewHomeScreen,
  'screens.review.review': () => WrongAnswerReviewScreen,
  'screens.review.completeReview': () => ReviewResultScreen,
};
