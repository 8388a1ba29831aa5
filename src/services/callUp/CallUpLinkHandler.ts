import { AppConfig } from '#/common/AppConfig';
import { CALL_UP_APP_TYPE } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { CallUpParam } from '#/components/base/BaseRoutedScreen';
import { afterStart } from '#/navigation/afterStart';
import { liveRoom } from '#/navigation/liveRoom';
import { NavigationService } from '#/navigation/NavigationService';
import type { Destination } from '#/navigation/params';
import type { RouteName } from '#/navigation/routeNames';
import type { RouteParams } from '#/navigation/router';
import { links } from '#/platform/links';
import { noteCall } from '#/platform/updates/holds';

/** Follows the links that open the app. Of their kinds only the one to a room leads to a screen. */
class LinkHandler {
  private stopListening = () => {};

  initialize() {
    links.initialUrl().then((url) => this._handleInitURL(url), Logger.log);
    this.stopListening = links.onUrl((url) => this._handleUrlReceived({ url }));
  }

  uninitialize() {
    this.stopListening();
  }

  /** The system names the link that started the app whenever it is asked; it is followed once. */
  _handleInitURL(url: string | null) {
    if (!url || url === AppConfig.INITIAL_URL) return;
    // What follows the address may be a token.
    Logger.log(`Call up app with url: ${url.split('?')[0]}`);
    AppConfig.updateAppConfig({ INITIAL_URL: url });
    this._handleUrlReceived({ url });
  }

  _handleUrlReceived({ url }: { url?: string | null }) {
    const query = new URLSearchParams(url?.split('#')[0]?.split('?')[1]);
    const roomno = query.get('roomno');
    if (Number(query.get('callUpApp')) !== CALL_UP_APP_TYPE.PLAZZO) return;
    if (query.get('action') !== 'joinroom' || !roomno) return;
    if (this.isInRoom(roomno)) return;
    noteCall();
    const callUpParam = { fromCallUpApp: true, callUpType: CALL_UP_APP_TYPE.PLAZZO, roomno };
    afterStart(() =>
      this._handleNavigate(this, NamespaceRegistry.screens.plazzo.default, callUpParam, { roomno }),
    );
  }

  /** Whoever is in the room already would be led out of it, and an owner's room would close for everybody. */
  private isInRoom(roomno: string) {
    const { room } = NavigationService.getNavParams<'screens.plazzo.room'>({
      navigation: { state: liveRoom() },
    });
    return String(room?.roomNo) === roomno;
  }

  /** A screen that is already on top stays, and finds the record among its route's own parameters. */
  _handleNavigate(
    caller: unknown,
    routeName: RouteName,
    callUpParam: CallUpParam,
    extraParams: RouteParams = {},
  ) {
    const params = { ...extraParams, callUpParam };
    try {
      const top = NavigationService.getCurrentScreenRouterOBJ();
      if (top?.routeName === routeName)
        NavigationService.refreshCurrentPageWithParam(caller, routeName, top.key, params);
      else NavigationService.goTo([routeName, params] as Destination);
    } catch (error) {
      Logger.log(error);
    }
  }
}

export const CallUpLinkHandler = new LinkHandler();
