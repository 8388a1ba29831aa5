import { BindMailScreen } from '#/screens/account/bindMail/BindMailScreen';
import { ForgetPasswordScreen } from '#/screens/account/forgetpassword/ForgetPasswordScreen';
import { AccountHomeScreen } from '#/screens/account/home/AccountHomeScreen';
import { LoginScreen } from '#/screens/account/login/LoginScreen';
import { RegisterScreen } from '#/screens/account/register/RegisterScreen';
import { VerifyMailScreen } from '#/screens/account/verifyMail/VerifyMailScreen';
import { DashboardScreen } from '#/screens/admin/dashboard/DashboardScreen';
import { AdminDefaultScreen } from '#/screens/admin/default/AdminDefaultScreen';
import { ManageUsersScreen } from '#/screens/admin/manageUsers/ManageUsersScreen';
import { UserDetailsScreen } from '#/screens/admin/userDetails/UserDetailsScreen';
import { AddMemberScreen } from '#/screens/conversation/addMember/AddMemberScreen';
import { ChatScreen } from '#/screens/conversation/chat/ChatScreen';
import { GroupUserListScreen } from '#/screens/conversation/groupUserList/GroupUserListScreen';
import { ListScreen } from '#/screens/conversation/list/ListScreen';
import { CourseDetailsScreen } from '#/screens/course/details/CourseDetailsScreen';
import { CourseListScreen } from '#/screens/course/list/CourseListScreen';
import { RecordSettingScreen } from '#/screens/course/recordSetting/RecordSettingScreen';
import { CourseSectionScreen } from '#/screens/course/section/CourseSectionScreen';
import { CourseUnitScreen } from '#/screens/course/unit/CourseUnitScreen';
import { CourseUnitLayoutScreen } from '#/screens/course/unitlayout/CourseUnitLayoutScreen';
import { UnitViewScreen } from '#/screens/course/unitview/UnitViewScreen';
import { ExampleScreen } from '#/screens/example/ExampleScreen';
import { GalleryScreen } from '#/screens/gallery/GalleryScreen';
import { ClassRankingScreen } from '#/screens/homework/classranking/ClassRankingScreen';
import { HomeworkDefaultScreen } from '#/screens/homework/default/HomeworkDefaultScreen';
import { HistoryPreviewScreen } from '#/screens/homework/historypreview/HistoryPreviewScreen';
import { HomeworkCompleteScreen } from '#/screens/homework/homeworkcomplete/HomeworkCompleteScreen';
import { HomeworkHistoryScreen } from '#/screens/homework/homeworkhistory/HomeworkHistoryScreen';
import { HomeworkUnitScreen } from '#/screens/homework/homeworkunit/HomeworkUnitScreen';
import { HomeworkNewListScreen } from '#/screens/homework/newlist/HomeworkNewListScreen';
import { PracticeResultScreen } from '#/screens/homework/practiceresult/PracticeResultScreen';
import { ReviewUnitScreen } from '#/screens/homework/reviewunit/ReviewUnitScreen';
import { AboutScreen } from '#/screens/me/about/AboutScreen';
import { AddReportMailScreen } from '#/screens/me/addReportMail/AddReportMailScreen';
import { AddStudyPlanScreen } from '#/screens/me/addStudyPlan/AddStudyPlanScreen';
import { BackgroundTaskOverviewScreen } from '#/screens/me/backgroundTaskOverview/BackgroundTaskOverviewScreen';
import { MeScreen } from '#/screens/me/default/MeScreen';
import { EditReportMailScreen } from '#/screens/me/editReportMail/EditReportMailScreen';
import { FeedbackSuggestionScreen } from '#/screens/me/feedbackSuggestion/FeedbackSuggestionScreen';
import { LanguageScreen } from '#/screens/me/language/LanguageScreen';
import { LinkEmailScreen } from '#/screens/me/linkEmail/LinkEmailScreen';
import { MyClassScreen } from '#/screens/me/myClass/MyClassScreen';
import { MyRewardsScreen } from '#/screens/me/myRewards/MyRewardsScreen';
import { SettingScreen } from '#/screens/me/profileSetting/SettingScreen';
import { ResetPasswordScreen } from '#/screens/me/resetPassword/ResetPasswordScreen';
import { RewardHistoryScreen } from '#/screens/me/rewardHistory/RewardHistoryScreen';
import { RewardTaskScreen } from '#/screens/me/rewardPlan/RewardTaskScreen';
import { RewardPlanListScreen } from '#/screens/me/rewardPlanList/RewardPlanListScreen';
import { SetRewardPlanScreen } from '#/screens/me/setRewardPlan/SetRewardPlanScreen';
import { StatsScreen } from '#/screens/me/stats/StatsScreen';
import { StudyPlanListScreen } from '#/screens/me/studyPlanList/StudyPlanListScreen';
import { BookListScreen } from '#/screens/member/bookList/BookListScreen';
import { LevelChoiceScreen } from '#/screens/member/chineseTest/LevelChoiceScreen';
import { CompleteCourseScreen } from '#/screens/member/completeCourse/CompleteCourseScreen';
import { MemberHomeScreen } from '#/screens/member/default/MemberHomeScreen';
import { StartTestScreen } from '#/screens/member/startTest/StartTestScreen';
import { StudyTaskChoiceScreen } from '#/screens/member/studyTaskChoice/StudyTaskChoiceScreen';
import { TestDescriptionScreen } from '#/screens/member/testDecription/TestDescriptionScreen';
import { TestResultScreen } from '#/screens/member/testResult/TestResultScreen';
import { TestUnitScreen } from '#/screens/member/testUnit/TestUnitScreen';
import { ClassMessageScreen } from '#/screens/message/default/ClassMessageScreen';
import { ClassNetworkScreen } from '#/screens/network/default/ClassNetworkScreen';
import { DownloadHomeworkScreen } from '#/screens/offline/downloadHomework/DownloadHomeworkScreen';
import { NoNetworkHomeScreen } from '#/screens/offline/home/NoNetworkHomeScreen';
import { OfflineHomeworkListScreen } from '#/screens/offline/homeworkList/OfflineHomeworkListScreen';
import { OfflineManageHomeScreen } from '#/screens/offline/manageHome/OfflineManageHomeScreen';
import { LevelScreen } from '#/screens/parlova/LevelScreen';
import { PlanCompleteScreen } from '#/screens/parlova/PlanCompleteScreen';
import { PlanScreen } from '#/screens/parlova/PlanScreen';
import { PlanSettingsScreen } from '#/screens/parlova/PlanSettingsScreen';
import { PracticePlanHomeScreen } from '#/screens/parlova/PracticePlanHomeScreen';
import { PlanPracticeScreen } from '#/screens/parlova/practice/PlanPracticeScreen';
import { PlanRankingScreen } from '#/screens/parlova/ranking/PlanRankingScreen';
import { BanChatScreen } from '#/screens/plazzo/banChat/BanChatScreen';
import { BlackListScreen } from '#/screens/plazzo/blackList/BlackListScreen';
import { ChmodeSettingScreen } from '#/screens/plazzo/chmodeSetting/ChmodeSettingScreen';
import { ChooseRegionScreen } from '#/screens/plazzo/chooseRegion/ChooseRegionScreen';
import { CreateRoomScreen } from '#/screens/plazzo/createRoom/CreateRoomScreen';
import { CreateRoomResultScreen } from '#/screens/plazzo/createRoomResult/CreateRoomResultScreen';
import { RoomHomeScreen } from '#/screens/plazzo/default/RoomHomeScreen';
import { NoticeSettingScreen } from '#/screens/plazzo/noticeSetting/NoticeSettingScreen';
import { PasswdSettingScreen } from '#/screens/plazzo/passwdSetting/PasswdSettingScreen';
import { PKResultScreen } from '#/screens/plazzo/pkResult/PKResultScreen';
import { RoomScreen } from '#/screens/plazzo/room/RoomScreen';
import { RoomSettingScreen } from '#/screens/plazzo/roomSetting/RoomSettingScreen';
import { RoomWebViewScreen } from '#/screens/plazzo/webView/RoomWebViewScreen';
import { ReviewResultScreen } from '#/screens/review/completeReview/ReviewResultScreen';
import { ReviewHomeScreen } from '#/screens/review/default/ReviewHomeScreen';
import { WrongAnswerReviewScreen } from '#/screens/review/review/WrongAnswerReviewScreen';
import { DefaultScreen } from '#/screens/start/default/DefaultScreen';
import { SplashScreen } from '#/screens/start/splash/SplashScreen';
import { UnbuiltScreen } from '#/screens/UnbuiltScreen';
import { MainTabNavigator } from './MainTabNavigator';
import type { RouteName } from './routeNames';
import type { ScreenComponent } from './Scene';

/**
 * The screens by name. Each stands in a function, so that its module runs when the screen is first opened and the
 * start doesn't grow with their number. Only the components that draw the stack and the tabs import this table.
 */
const routes: { [Name in RouteName]?: () => ScreenComponent & { routeName?: Name } } = {
  'screens.default': () => DefaultScreen,
  'screens.splash': () => SplashScreen,
  'screens.account.login': () => LoginScreen,
  'screens.account.register': () => RegisterScreen,
  'screens.account.bindMail': () => BindMailScreen,
  'screens.account.forgetpassword': () => ForgetPasswordScreen,
  'screens.account.home': () => AccountHomeScreen,
  'screens.account.verifyMail': () => VerifyMailScreen,
  'screens.admin.default': () => AdminDefaultScreen,
  'screens.admin.manageUsers': () => ManageUsersScreen,
  'screens.admin.userDetails': () => UserDetailsScreen,
  'screens.admin.dashboard': () => DashboardScreen,
  'navigators.main': () => MainTabNavigator,
  'screens.homework.default': () => HomeworkDefaultScreen,
  'screens.homework.newlist': () => HomeworkNewListScreen,
  'screens.homework.historypreview': () => HistoryPreviewScreen,
  'screens.homework.homeworkunit': () => HomeworkUnitScreen,
  'screens.homework.homeworkcomplete': () => HomeworkCompleteScreen,
  'screens.homework.practiceresult': () => PracticeResultScreen,
  'screens.homework.homeworkhistory': () => HomeworkHistoryScreen,
  'screens.homework.reviewunit': () => ReviewUnitScreen,
  'screens.example': () => ExampleScreen,
  gallery: () => GalleryScreen,
  'screens.me.backgroundTaskOverview': () => BackgroundTaskOverviewScreen,
  'screens.me.default': () => MeScreen,
  'screens.offline.offlineHome': () => NoNetworkHomeScreen,
  'screens.offline.offlineManageHome': () => OfflineManageHomeScreen,
  'screens.offline.offlineHomeworkList': () => OfflineHomeworkListScreen,
  'screens.offline.offlineDownloadHomework': () => DownloadHomeworkScreen,
  'screens.me.profileSetting': () => SettingScreen,
  'screens.me.linkEmail': () => LinkEmailScreen,
  'screens.me.myClass': () => MyClassScreen,
  'screens.me.feedbackSuggestion': () => FeedbackSuggestionScreen,
  'screens.me.about': () => AboutScreen,
  'screens.me.language': () => LanguageScreen,
  'screens.me.resetPassword': () => ResetPasswordScreen,
  'screens.course.recordsetting': () => RecordSettingScreen,
  'screens.course.unit': () => CourseUnitScreen,
  'screens.me.studyPlanList': () => StudyPlanListScreen,
  'screens.me.addStudyPlan': () => AddStudyPlanScreen,
  'screens.me.editReportMail': () => EditReportMailScreen,
  'screens.homework.classranking': () => ClassRankingScreen,
  'screens.parlova.ranking': () => PlanRankingScreen,
  'screens.parlova.practice': () => PlanPracticeScreen,
  'screens.parlova.complete': () => PlanCompleteScreen,
  'screens.parlova.default': () => PracticePlanHomeScreen,
  'screens.parlova.level': () => LevelScreen,
  'screens.parlova.plan': () => PlanScreen,
  'screens.parlova.settings': () => PlanSettingsScreen,
  'screens.me.addReportMail': () => AddReportMailScreen,
  'screens.me.rewardPlanList': () => RewardPlanListScreen,
  'screens.me.setRewardPlan': () => SetRewardPlanScreen,
  'screens.me.rewardPlan': () => RewardTaskScreen,
  'screens.me.rewardHistory': () => RewardHistoryScreen,
  'screens.plazzo.default': () => RoomHomeScreen,
  'screens.plazzo.room': () => RoomScreen,
  'screens.plazzo.pkResult': () => PKResultScreen,
  'screens.plazzo.createRoom': () => CreateRoomScreen,
  'screens.plazzo.chooseRegion': () => ChooseRegionScreen,
  'screens.plazzo.createRoomResult': () => CreateRoomResultScreen,
  'screens.plazzo.roomSetting': () => RoomSettingScreen,
  'screens.plazzo.noticeSetting': () => NoticeSettingScreen,
  'screens.plazzo.passwdSetting': () => PasswdSettingScreen,
  'screens.plazzo.chmodeSetting': () => ChmodeSettingScreen,
  'screens.plazzo.blackList': () => BlackListScreen,
  'screens.plazzo.banChat': () => BanChatScreen,
  'screens.plazzo.webView': () => RoomWebViewScreen,
  'screens.conversation.list': () => ListScreen,
  'screens.conversation.chat': () => ChatScreen,
  'screens.me.myRewards': () => MyRewardsScreen,
  'screens.me.stats': () => StatsScreen,
  'screens.message.default': () => ClassMessageScreen,
  'screens.network.default': () => ClassNetworkScreen,
  'screens.member.defaultHome': () => MemberHomeScreen,
  'screens.member.bookList': () => BookListScreen,
  'screens.member.studyTaskChoice': () => StudyTaskChoiceScreen,
  'screens.member.completeCourse': () => CompleteCourseScreen,
  'screens.course.list': () => CourseListScreen,
  'screens.course.details': () => CourseDetailsScreen,
  'screens.course.section': () => CourseSectionScreen,
  'screens.course.unitlayout': () => CourseUnitLayoutScreen,
  'screens.course.unitview': () => UnitViewScreen,
  'screens.member.chineseTest': () => LevelChoiceScreen,
  'screens.member.startTest': () => StartTestScreen,
  'screens.member.testDecription': () => TestDescriptionScreen,
  'screens.member.testUnit': () => TestUnitScreen,
  'screens.member.testResult': () => TestResultScreen,
  'screens.review.default': () => ReviewHomeScreen,
  'screens.review.review': () => WrongAnswerReviewScreen,
  'screens.review.completeReview': () => ReviewResultScreen,
  'screens.conversation.groupUserList': () => GroupUserListScreen,
  'screens.conversation.addMember': () => AddMemberScreen,
};

export const screenOf = (name: RouteName): ScreenComponent => routes[name]?.() ?? UnbuiltScreen;
