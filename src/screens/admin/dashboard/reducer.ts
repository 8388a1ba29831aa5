import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { StepState } from '#/store/AsyncActionReducers';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';
import { SessionActions } from '#/store/session/actions';

export const INITIAL_STATE: StepState = {};
export const reducer = new DynamicReducer(
  NamespaceRegistry.screens.admin.dashboard,
  createReducer(INITIAL_STATE, {}),
);
export const Actions = { logoutAsync: SessionActions.logoutAsync };
