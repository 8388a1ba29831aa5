import app from './app.json';
import baseErrorBoundary from './components.base.errorBoundary.json';
import baseLoadScreenErrorHandler from './components.base.loadScreenErrorHandler.json';
import customModuleSpeechRecognition from './components.customModule.speechRecognition.json';
import plazzoMediaTestModal from './components.plazzo.mediaTestModal.json';
import autoHeightWebView from './components.ui.autoHeightWebView.json';
import bottomPopInput from './components.ui.bottomPopInput.json';
import bottompopexplanation from './components.ui.bottompopexplanation.json';
import chatView from './components.ui.chatView.json';
import collapsiblePanel from './components.ui.collapsiblePanel.json';
import commonmodal from './components.ui.commonmodal.json';
import commonUpgradeModal from './components.ui.commonUpgradeModal.json';
import confirmModal from './components.ui.confirmModal.json';
import imagePickerModal from './components.ui.imagePickerModal.json';
import pyCandidatesBar from './components.ui.pyCandidatesBar.json';
import shareBulletinBoard from './components.ui.shareBulletinBoard.json';
import sketchCanvasModal from './components.ui.sketchCanvasModal.json';
import speechTestBox from './components.ui.speechTestBox.json';
import writeInput from './components.ui.writeInput.json';
import navigatorsNorvikMainNavigator from './navigation.navigators.norvik.mainNavigator.json';
import navigatorsNorvikplanMainNavigator from './navigation.navigators.norvikplan.mainNavigator.json';
import accountBindMail from './screens.account.bindMail.json';
import accountForgetpassword from './screens.account.forgetpassword.json';
import accountLogin from './screens.account.login.json';
import accountRegister from './screens.account.register.json';
import adminDefault from './screens.admin.default.json';
import adminManageUsers from './screens.admin.manageUsers.json';
import adminUserDetails from './screens.admin.userDetails.json';
import conversationAddMember from './screens.conversation.addMember.json';
import conversationChat from './screens.conversation.chat.json';
import conversationCreateConversation from './screens.conversation.createConversation.json';
import conversationGroupUserList from './screens.conversation.groupUserList.json';
import conversationList from './screens.conversation.list.json';
import courseRecordsetting from './screens.course.recordsetting.json';
import courseSection from './screens.course.section.json';
import courseUnit from './screens.course.unit.json';
import courseUnitlayout from './screens.course.unitlayout.json';
import courseUnitsA4unit from './screens.course.units.a4unit.json';
import courseUnitsB2unit from './screens.course.units.b2unit.json';
import courseUnitsB3unit from './screens.course.units.b3unit.json';
import courseUnitsB4unit from './screens.course.units.b4unit.json';
import courseUnitsBaseBasepracticeunitwithgeneralarticle from './screens.course.units.base.basepracticeunitwithgeneralarticle.json';
import courseUnitsBaseRecordingview from './screens.course.units.base.recordingview.json';
import courseUnitsBaseReferenceanswerview from './screens.course.units.base.referenceanswerview.json';
import courseUnitsBaseSpokenreadingheader from './screens.course.units.base.spokenreadingheader.json';
import courseUnitsD1unit from './screens.course.units.d1unit.json';
import courseUnitsD2unit from './screens.course.units.d2unit.json';
import courseUnitsD3unit from './screens.course.units.d3unit.json';
import courseUnitsD4unit from './screens.course.units.d4unit.json';
import courseUnitsE1unit from './screens.course.units.e1unit.json';
import courseUnitsE2unit from './screens.course.units.e2unit.json';
import courseUnitsG1unit from './screens.course.units.g1unit.json';
import courseUnitsI1unit from './screens.course.units.i1unit.json';
import courseUnitsI2unit from './screens.course.units.i2unit.json';
import courseUnitsI3unit from './screens.course.units.i3unit.json';
import courseUnitsI4unit from './screens.course.units.i4unit.json';
import courseUnitsI5unit from './screens.course.units.i5unit.json';
import courseUnitsI7unit from './screens.course.units.i7unit.json';
import courseUnitsI8unit from './screens.course.units.i8unit.json';
import courseUnitsPoab1unit from './screens.course.units.poab1unit.json';
import courseUnitsPoab2unit from './screens.course.units.poab2unit.json';
import courseUnitsPoab3unit from './screens.course.units.poab3unit.json';
import courseUnitsPoba1unit from './screens.course.units.poba1unit.json';
import courseUnitsPobx2unit from './screens.course.units.pobx2unit.json';
import courseUnitsPoca3unit from './screens.course.units.poca3unit.json';
import courseUnitsPoca4unit from './screens.course.units.poca4unit.json';
import courseUnitsPocx1unit from './screens.course.units.pocx1unit.json';
import courseUnitsPocx2unit from './screens.course.units.pocx2unit.json';
import courseUnitsPocx3unit from './screens.course.units.pocx3unit.json';
import courseUnitsPoea6unit from './screens.course.units.poea6unit.json';
import courseUnitsPoea7unit from './screens.course.units.poea7unit.json';
import courseUnitsPoex1unit from './screens.course.units.poex1unit.json';
import courseUnitsPoka1unit from './screens.course.units.poka1unit.json';
import courseUnitsPoka2unit from './screens.course.units.poka2unit.json';
import courseUnitsPoka3unit from './screens.course.units.poka3unit.json';
import courseUnitsPoka4unit from './screens.course.units.poka4unit.json';
import courseUnitsPola1unit from './screens.course.units.pola1unit.json';
import courseUnitsPsab2unit from './screens.course.units.psab2unit.json';
import courseUnitsPsab3unit from './screens.course.units.psab3unit.json';
import courseUnitsPsab4unit from './screens.course.units.psab4unit.json';
import courseUnitsPsac2unit from './screens.course.units.psac2unit.json';
import courseUnitsPsaf1unit from './screens.course.units.psaf1unit.json';
import courseUnitsPsar1unit from './screens.course.units.psar1unit.json';
import courseUnitsPsba2unit from './screens.course.units.psba2unit.json';
import courseUnitsPsba3unit from './screens.course.units.psba3unit.json';
import courseUnitsPsba4unit from './screens.course.units.psba4unit.json';
import courseUnitsPsbb1unit from './screens.course.units.psbb1unit.json';
import courseUnitsPsbx1unit from './screens.course.units.psbx1unit.json';
import courseUnitsPsbx2unit from './screens.course.units.psbx2unit.json';
import courseUnitsPscx1unit from './screens.course.units.pscx1unit.json';
import courseUnitsPsda1unit from './screens.course.units.psda1unit.json';
import courseUnitsPsdb1unit from './screens.course.units.psdb1unit.json';
import courseUnitsPsfa2unit from './screens.course.units.psfa2unit.json';
import courseUnitsPska1unit from './screens.course.units.pska1unit.json';
import courseUnitsPslx1unit from './screens.course.units.pslx1unit.json';
import courseUnitsPslx2unit from './screens.course.units.pslx2unit.json';
import courseUnitview from './screens.course.unitview.json';
import defaultScreen from './screens.default.json';
import homeworkClassranking from './screens.homework.classranking.json';
import homeworkDefaultHome from './screens.homework.defaultHome.json';
import homeworkHistorypreview from './screens.homework.historypreview.json';
import homeworkHomework from './screens.homework.homework.json';
import homeworkHomeworkcomplete from './screens.homework.homeworkcomplete.json';
import homeworkHomeworkhistory from './screens.homework.homeworkhistory.json';
import homeworkHomeworkunit from './screens.homework.homeworkunit.json';
import homeworkNewdefault from './screens.homework.newdefault.json';
import homeworkNewlist from './screens.homework.newlist.json';
import homeworkPracticeresult from './screens.homework.practiceresult.json';
import homeworkResultviewsPoka1resultview from './screens.homework.resultviews.poka1resultview.json';
import homeworkResultviewsPoka2resultview from './screens.homework.resultviews.poka2resultview.json';
import homeworkResultviewsPska1resultview from './screens.homework.resultviews.pska1resultview.json';
import homeworkReviewunit from './screens.homework.reviewunit.json';
import introductionView from './screens.introductionView.json';
import meAbout from './screens.me.about.json';
import meAddStudyPlan from './screens.me.addStudyPlan.json';
import meBackgroundTaskOverview from './screens.me.backgroundTaskOverview.json';
import meDefault from './screens.me.default.json';
import meEditReportMail from './screens.me.editReportMail.json';
import meFeedbackSuggestion from './screens.me.feedbackSuggestion.json';
import meLanguage from './screens.me.language.json';
import meLinkEmail from './screens.me.linkEmail.json';
import meMyClass from './screens.me.myClass.json';
import meMyRewards from './screens.me.myRewards.json';
import meProfileSetting from './screens.me.profileSetting.json';
import meResetPassword from './screens.me.resetPassword.json';
import meRewardHistory from './screens.me.rewardHistory.json';
import meRewardPlanList from './screens.me.rewardPlanList.json';
import meSetRewardPlan from './screens.me.setRewardPlan.json';
import meStats from './screens.me.stats.json';
import meStudyPlanList from './screens.me.studyPlanList.json';
import memberChineseTest from './screens.member.chineseTest.json';
import memberCompleteCourse from './screens.member.completeCourse.json';
import memberDefaultHome from './screens.member.defaultHome.json';
import memberStartTest from './screens.member.startTest.json';
import memberTestDecription from './screens.member.testDecription.json';
import memberTestResult from './screens.member.testResult.json';
import memberTestUnit from './screens.member.testUnit.json';
import offlineOfflineDownloadHomework from './screens.offline.offlineDownloadHomework.json';
import offlineOfflineHome from './screens.offline.offlineHome.json';
import offlineOfflineHomeworkList from './screens.offline.offlineHomeworkList.json';
import offlineOfflineManageHome from './screens.offline.offlineManageHome.json';
import parlovaComplete from './screens.parlova.complete.json';
import parlovaDefault from './screens.parlova.default.json';
import parlovaLevel from './screens.parlova.level.json';
import parlovaPlan from './screens.parlova.plan.json';
import parlovaPractice from './screens.parlova.practice.json';
import parlovaPracticeresult from './screens.parlova.practiceresult.json';
import parlovaRanking from './screens.parlova.ranking.json';
import parlovaSettings from './screens.parlova.settings.json';
import plazzoBanChat from './screens.plazzo.banChat.json';
import plazzoBlackList from './screens.plazzo.blackList.json';
import plazzoChmodeSetting from './screens.plazzo.chmodeSetting.json';
import plazzoChooseRegion from './screens.plazzo.chooseRegion.json';
import plazzoCreateRoom from './screens.plazzo.createRoom.json';
import plazzoCreateRoomResult from './screens.plazzo.createRoomResult.json';
import plazzoDefault from './screens.plazzo.default.json';
import plazzoNoticeSetting from './screens.plazzo.noticeSetting.json';
import plazzoPasswdSetting from './screens.plazzo.passwdSetting.json';
import plazzoPkResult from './screens.plazzo.pkResult.json';
import plazzoRoom from './screens.plazzo.room.json';
import plazzoRoomSetting from './screens.plazzo.roomSetting.json';
import reviewCompleteReview from './screens.review.completeReview.json';
import reviewDefault from './screens.review.default.json';
import reviewReview from './screens.review.review.json';
import offlineUserHomeworkBaseHomeworkOfflineProcessor from './services.offline.userHomework.baseHomeworkOfflineProcessor.json';
import sharedErrors from './shared.errors.json';

/** The English texts, by namespace. Some screens have no texts of their own and share another's. */
export const en = {
  app: app,
  'components.customModule.speechRecognition': customModuleSpeechRecognition,
  'components.base.errorBoundary': baseErrorBoundary,
  'components.base.loadScreenErrorHandler': baseLoadScreenErrorHandler,
  'components.ui.autoHeightWebView': autoHeightWebView,
  'components.ui.bottomPopInput': bottomPopInput,
  'components.ui.bottompopexplanation': bottompopexplanation,
  'components.ui.writeInput': writeInput,
  'components.ui.commonmodal': commonmodal,
  'components.ui.commonUpgradeModal': commonUpgradeModal,
  'components.ui.collapsiblePanel': collapsiblePanel,
  'components.ui.speechTestBox': speechTestBox,
  'components.ui.imagePickerModal': imagePickerModal,
  'components.ui.shareBulletinBoard': shareBulletinBoard,
  'components.ui.chatView': chatView,
  'components.ui.confirmModal': confirmModal,
  'components.ui.sketchCanvasModal': sketchCanvasModal,
  'components.ui.pyCandidatesBar': pyCandidatesBar,
  'components.plazzo.mediaTestModal': plazzoMediaTestModal,
  'navigation.navigators.norvikplan.mainNavigator': navigatorsNorvikplanMainNavigator,
  'navigation.navigators.norvik.mainNavigator': navigatorsNorvikMainNavigator,
  'screens.account.login': accountLogin,
  'screens.account.register': accountRegister,
  'screens.account.forgetpassword': accountForgetpassword,
  'screens.account.bindMail': accountBindMail,
  'screens.conversation.addMember': conversationAddMember,
  'screens.conversation.chat': conversationChat,
  'screens.conversation.createConversation': conversationCreateConversation,
  'screens.conversation.list': conversationList,
  'screens.conversation.groupUserList': conversationGroupUserList,
  'screens.course.units.base.spokenreadingheader': courseUnitsBaseSpokenreadingheader,
  'screens.course.units.base.referenceanswerview': courseUnitsBaseReferenceanswerview,
  'screens.course.units.base.recordingview': courseUnitsBaseRecordingview,
  'screens.course.units.base.basepracticeunitwithgeneralarticle':
    courseUnitsBaseBasepracticeunitwithgeneralarticle,
  'screens.course.units.a4unit': courseUnitsA4unit,
  'screens.course.units.b2unit': courseUnitsB2unit,
  'screens.course.units.b3unit': courseUnitsB3unit,
  'screens.course.units.b4unit': courseUnitsB4unit,
  'screens.course.units.d1unit': courseUnitsD1unit,
  'screens.course.units.d2unit': courseUnitsD2unit,
  'screens.course.units.d3unit': courseUnitsD3unit,
  'screens.course.units.d4unit': courseUnitsD4unit,
  'screens.course.units.e1unit': courseUnitsE1unit,
  'screens.course.units.e2unit': courseUnitsE2unit,
  'screens.course.units.g1unit': courseUnitsG1unit,
  'screens.course.units.i1unit': courseUnitsI1unit,
  'screens.course.units.i2unit': courseUnitsI2unit,
  'screens.course.units.i3unit': courseUnitsI3unit,
  'screens.course.units.i4unit': courseUnitsI4unit,
  'screens.course.units.i5unit': courseUnitsI5unit,
  'screens.course.units.i7unit': courseUnitsI7unit,
  'screens.course.units.i8unit': courseUnitsI8unit,
  'screens.course.units.poab1unit': courseUnitsPoab1unit,
  'screens.course.units.poab2unit': courseUnitsPoab2unit,
  'screens.course.units.poab3unit': courseUnitsPoab3unit,
  'screens.course.units.poba1unit': courseUnitsPoba1unit,
  'screens.course.units.pobx2unit': courseUnitsPobx2unit,
  'screens.course.units.poca3unit': courseUnitsPoca3unit,
  'screens.course.units.poca4unit': courseUnitsPoca4unit,
  'screens.course.units.pocx1unit': courseUnitsPocx1unit,
  'screens.course.units.pocx2unit': courseUnitsPocx2unit,
  'screens.course.units.pocx3unit': courseUnitsPocx3unit,
  'screens.course.units.poea6unit': courseUnitsPoea6unit,
  'screens.course.units.poea7unit': courseUnitsPoea7unit,
  'screens.course.units.poex1unit': courseUnitsPoex1unit,
  'screens.course.units.poka1unit': courseUnitsPoka1unit,
  'screens.course.units.poka2unit': courseUnitsPoka2unit,
  'screens.course.units.poka3unit': courseUnitsPoka3unit,
  'screens.course.units.poka4unit': courseUnitsPoka4unit,
  'screens.course.units.pola1unit': courseUnitsPola1unit,
  'screens.course.units.psab2unit': courseUnitsPsab2unit,
  'screens.course.units.psab3unit': courseUnitsPsab3unit,
  'screens.course.units.psab4unit': courseUnitsPsab4unit,
  'screens.course.units.psac1unit': courseUnitsPsab4unit,
  'screens.course.units.psac2unit': courseUnitsPsac2unit,
  'screens.course.units.psaf1unit': courseUnitsPsaf1unit,
  'screens.course.units.psar1unit': courseUnitsPsar1unit,
  'screens.course.units.psba2unit': courseUnitsPsba2unit,
  'screens.course.units.psba3unit': courseUnitsPsba3unit,
  'screens.course.units.psba4unit': courseUnitsPsba4unit,
  'screens.course.units.psbb1unit': courseUnitsPsbb1unit,
  'screens.course.units.psbx1unit': courseUnitsPsbx1unit,
  'screens.course.units.psbx2unit': courseUnitsPsbx2unit,
  'screens.course.units.pscx1unit': courseUnitsPscx1unit,
  'screens.course.units.psda1unit': courseUnitsPsda1unit,
  'screens.course.units.psdb1unit': courseUnitsPsdb1unit,
  'screens.course.units.psfa2unit': courseUnitsPsfa2unit,
  'screens.course.units.pska1unit': courseUnitsPska1unit,
  'screens.course.units.pslx1unit': courseUnitsPslx1unit,
  'screens.course.units.pslx2unit': courseUnitsPslx2unit,
  'screens.course.section': courseSection,
  'screens.course.unit': courseUnit,
  'screens.course.unitview': courseUnitview,
  'screens.course.unitlayout': courseUnitlayout,
  'screens.course.recordsetting': courseRecordsetting,
  'screens.homework.defaultHome': homeworkDefaultHome,
  'screens.homework.homeworkcomplete': homeworkHomeworkcomplete,
  'screens.homework.homeworkhistory': homeworkHomeworkhistory,
  'screens.homework.homework': homeworkHomework,
  'screens.homework.homeworkunit': homeworkHomeworkunit,
  'screens.homework.reviewunit': homeworkReviewunit,
  'screens.homework.newdefault': homeworkNewdefault,
  'screens.homework.default': homeworkNewdefault,
  'screens.homework.newlist': homeworkNewlist,
  'screens.homework.historypreview': homeworkHistorypreview,
  'screens.homework.classranking': homeworkClassranking,
  'screens.homework.practiceresult': homeworkPracticeresult,
  'screens.homework.resultviews.poka1resultview': homeworkResultviewsPoka1resultview,
  'screens.homework.resultviews.poka2resultview': homeworkResultviewsPoka2resultview,
  'screens.homework.resultviews.poka3resultview': homeworkResultviewsPoka1resultview,
  'screens.homework.resultviews.pska1resultview': homeworkResultviewsPska1resultview,
  'screens.me.about': meAbout,
  'screens.me.default': meDefault,
  'screens.me.addStudyPlan': meAddStudyPlan,
  'screens.me.editReportMail': meEditReportMail,
  'screens.me.feedbackSuggestion': meFeedbackSuggestion,
  'screens.me.language': meLanguage,
  'screens.me.linkEmail': meLinkEmail,
  'screens.me.myRewards': meMyRewards,
  'screens.me.profileSetting': meProfileSetting,
  'screens.me.resetPassword': meResetPassword,
  'screens.me.rewardHistory': meRewardHistory,
  'screens.me.rewardPlanList': meRewardPlanList,
  'screens.me.setRewardPlan': meSetRewardPlan,
  'screens.me.stats': meStats,
  'screens.me.studyPlanList': meStudyPlanList,
  'screens.me.myClass': meMyClass,
  'screens.me.backgroundTaskOverview': meBackgroundTaskOverview,
  'screens.member.chineseTest': memberChineseTest,
  'screens.member.completeCourse': memberCompleteCourse,
  'screens.member.defaultHome': memberDefaultHome,
  'screens.member.startTest': memberStartTest,
  'screens.member.testDecription': memberTestDecription,
  'screens.member.testResult': memberTestResult,
  'screens.member.testUnit': memberTestUnit,
  'screens.review.completeReview': reviewCompleteReview,
  'screens.review.default': reviewDefault,
  'screens.review.review': reviewReview,
  'screens.default': defaultScreen,
  'screens.introductionView': introductionView,
  'screens.admin.default': adminDefault,
  'screens.admin.manageUsers': adminManageUsers,
  'screens.admin.userDetails': adminUserDetails,
  'screens.plazzo.default': plazzoDefault,
  'screens.plazzo.createRoom': plazzoCreateRoom,
  'screens.plazzo.chooseRegion': plazzoChooseRegion,
  'screens.plazzo.createRoomResult': plazzoCreateRoomResult,
  'screens.plazzo.room': plazzoRoom,
  'screens.plazzo.banChat': plazzoBanChat,
  'screens.plazzo.blackList': plazzoBlackList,
  'screens.plazzo.chmodeSetting': plazzoChmodeSetting,
  'screens.plazzo.noticeSetting': plazzoNoticeSetting,
  'screens.plazzo.pkResult': plazzoPkResult,
  'screens.plazzo.passwdSetting': plazzoPasswdSetting,
  'screens.plazzo.roomSetting': plazzoRoomSetting,
  'screens.parlova.default': parlovaDefault,
  'screens.parlova.practice': parlovaPractice,
  'screens.parlova.practiceresult': parlovaPracticeresult,
  'screens.parlova.settings': parlovaSettings,
  'screens.parlova.level': parlovaLevel,
  'screens.parlova.plan': parlovaPlan,
  'screens.parlova.complete': parlovaComplete,
  'screens.parlova.ranking': parlovaRanking,
  'screens.offline.offlineHome': offlineOfflineHome,
  'screens.offline.offlineHomeworkList': offlineOfflineHomeworkList,
  'screens.offline.offlineDownloadHomework': offlineOfflineDownloadHomework,
  'screens.offline.offlineManageHome': offlineOfflineManageHome,
  'services.offline.userHomework.baseHomeworkOfflineProcessor':
    offlineUserHomeworkBaseHomeworkOfflineProcessor,
  'shared.errors': sharedErrors,
};
