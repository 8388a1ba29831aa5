import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { StoreManager } from '#/store/StoreManager';

const { plazzo } = NamespaceRegistry.screens;

/** The route of the live room that somebody is in, whatever lies over it. Once it is taken away he has left. */
export const liveRoom = () =>
  StoreManager.getStore()
    .getState()
    .appNav.routes.find(({ routeName }) => routeName === plazzo.room);
