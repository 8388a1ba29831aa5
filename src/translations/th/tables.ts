import chatView from '../en/components.ui.chatView.json';
import { readOnUse } from '../readOnUse';
import plazzoMediaTestModal from '../zh/components.plazzo.mediaTestModal.json';
import commonUpgradeModal from '../zh/components.ui.commonUpgradeModal.json';
import confirmModal from '../zh/components.ui.confirmModal.json';
import shareBulletinBoard from '../zh/components.ui.shareBulletinBoard.json';
import courseUnitsPsar1unit from '../zh/screens.course.units.psar1unit.json';
import meMyClass from '../zh/screens.me.myClass.json';
import plazzoBanChat from '../zh/screens.plazzo.banChat.json';
import plazzoBlackList from '../zh/screens.plazzo.blackList.json';
import plazzoChmodeSetting from '../zh/screens.plazzo.chmodeSetting.json';
import plazzoCreateRoom from '../zh/screens.plazzo.createRoom.json';
import plazzoDefault from '../zh/screens.plazzo.default.json';
import plazzoNoticeSetting from '../zh/screens.plazzo.noticeSetting.json';
import plazzoPasswdSetting from '../zh/screens.plazzo.passwdSetting.json';
import plazzoPkResult from '../zh/screens.plazzo.pkResult.json';
import plazzoRoom from '../zh/screens.plazzo.room.json';
import plazzoRoomSetting from '../zh/screens.plazzo.roomSetting.json';
import imagePickerModal from './components.ui.imagePickerModal.json';
import accountBindMail from './screens.account.bindMail.json';
import accountForgetpassword from './screens.account.forgetpassword.json';
import accountLogin from './screens.account.login.json';
import accountRegister from './screens.account.register.json';
import conversationAddMember from './screens.conversation.addMember.json';
import conversationChat from './screens.conversation.chat.json';
import conversationGroupUserList from './screens.conversation.groupUserList.json';
import conversationList from './screens.conversation.list.json';
import homeworkDefaultHome from './screens.homework.defaultHome.json';
import homeworkNewdefault from './screens.homework.newdefault.json';
import introductionView from './screens.introductionView.json';
import meDefault from './screens.me.default.json';
import meLinkEmail from './screens.me.linkEmail.json';
import meProfileSetting from './screens.me.profileSetting.json';
import meResetPassword from './screens.me.resetPassword.json';
import plazzoCreateRoomResult from './screens.plazzo.createRoomResult.json';

/**
 * What a phone set to Thai shows instead of English: no text here is Thai, the school only has Chinese ones for it.
 * Namespaces and keys that are missing show in English, so an empty text has no place in these tables.
 */
export const th = readOnUse({
  'components.ui.commonUpgradeModal': () => commonUpgradeModal,
  'components.ui.imagePickerModal': () => imagePickerModal,
  'components.ui.shareBulletinBoard': () => shareBulletinBoard,
  'components.ui.chatView': () => chatView,
  'components.ui.confirmModal': () => confirmModal,
  'components.plazzo.mediaTestModal': () => plazzoMediaTestModal,
  'screens.account.login': () => accountLogin,
  'screens.account.register': () => accountRegister,
  'screens.account.forgetpassword': () => accountForgetpassword,
  'screens.account.bindMail': () => accountBindMail,
  'screens.conversation.addMember': () => conversationAddMember,
  'screens.conversation.chat': () => conversationChat,
  'screens.conversation.list': () => conversationList,
  'screens.conversation.groupUserList': () => conversationGroupUserList,
  'screens.course.units.psar1unit': () => courseUnitsPsar1unit,
  'screens.homework.defaultHome': () => homeworkDefaultHome,
  'screens.homework.newdefault': () => homeworkNewdefault,
  'screens.homework.default': () => homeworkNewdefault,
  'screens.me.default': () => meDefault,
  'screens.me.linkEmail': () => meLinkEmail,
  'screens.me.profileSetting': () => meProfileSetting,
  'screens.me.resetPassword': () => meResetPassword,
  'screens.me.myClass': () => meMyClass,
  'screens.introductionView': () => introductionView,
  'screens.plazzo.default': () => plazzoDefault,
  'screens.plazzo.createRoom': () => plazzoCreateRoom,
  'screens.plazzo.createRoomResult': () => plazzoCreateRoomResult,
  'screens.plazzo.room': () => plazzoRoom,
  'screens.plazzo.banChat': () => plazzoBanChat,
  'screens.plazzo.blackList': () => plazzoBlackList,
  'screens.plazzo.chmodeSetting': () => plazzoChmodeSetting,
  'screens.plazzo.noticeSetting': () => plazzoNoticeSetting,
  'screens.plazzo.pkResult': () => plazzoPkResult,
  'screens.plazzo.passwdSetting': () => plazzoPasswdSetting,
  'screens.plazzo.roomSetting': () => plazzoRoomSetting,
});
