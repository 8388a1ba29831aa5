import { BindMailScreen } from '#/screens/account/bindMail/BindMailScreen';
import { ForgetPasswordScreen } from '#/screens/account/forgetpassword/ForgetPasswordScreen';
import { AccountHomeScreen } from '#/screens/account/home/AccountHomeScreen';
import { RegisterScreen } from '#/screens/account/register/RegisterScreen';
import { VerifyMailScreen } from '#/screens/account/verifyMail/VerifyMailScreen';
import { DashboardScreen } from '#/screens/admin/dashboard/DashboardScreen';
import { AdminDefaultScreen } from '#/screens/admin/default/AdminDefaultScreen';
import { ManageUsersScreen } from '#/screens/admin/manageUsers/ManageUsersScreen';
import { UserDetailsScreen } from '#/screens/admin/userDetails/UserDetailsScreen';
import { AboutScreen } from '#/screens/me/about/AboutScreen';
import { AddReportMailScreen } from '#/screens/me/addReportMail/AddReportMailScreen';
import { AddStudyPlanScreen } from '#/screens/me/addStudyPlan/AddStudyPlanScreen';
import { BackgroundTaskOverviewScreen } from '#/screens/me/backgroundTaskOverview/BackgroundTaskOverviewScreen';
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
import type { AreaScreens } from '../routes';

export const screens: AreaScreens<'account' | 'admin' | 'me'> = {
  'screens.account.register': () => RegisterScreen,
  'screens.account.bindMail': () => BindMailScreen,
  'screens.account.forgetpassword': () => ForgetPasswordScreen,
  'screens.account.home': () => AccountHomeScreen,
  'screens.account.verifyMail': () => VerifyMailScreen,
  'screens.admin.default': () => AdminDefaultScreen,
  'screens.admin.manageUsers': () => ManageUsersScreen,
  'screens.admin.userDetails': () => UserDetailsScreen,
  'screens.admin.dashboard': () => DashboardScreen,
  'screens.me.backgroundTaskOverview': () => BackgroundTaskOverviewScreen,
  'screens.me.profileSetting': () => SettingScreen,
  'screens.me.linkEmail': () => LinkEmailScreen,
  'screens.me.myClass': () => MyClassScreen,
  'screens.me.feedbackSuggestion': () => FeedbackSuggestionScreen,
  'screens.me.about': () => AboutScreen,
  'screens.me.language': () => LanguageScreen,
  'screens.me.resetPassword': () => ResetPasswordScreen,
  'screens.me.studyPlanList': () => StudyPlanListScreen,
  'screens.me.addStudyPlan': () => AddStudyPlanScreen,
  'screens.me.editReportMail': () => EditReportMailScreen,
  'screens.me.addReportMail': () => AddReportMailScreen,
  'screens.me.rewardPlanList': () => RewardPlanListScreen,
  'screens.me.setRewardPlan': () => SetRewardPlanScreen,
  'screens.me.rewardPlan': () => RewardTaskScreen,
  'screens.me.rewardHistory': () => RewardHistoryScreen,
  'screens.me.myRewards': () => MyRewardsScreen,
  'screens.me.stats': () => StatsScreen,
};
