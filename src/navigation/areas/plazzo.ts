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
import type { AreaScreens } from '../routes';

export const screens: AreaScreens<'plazzo'> = {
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
};
