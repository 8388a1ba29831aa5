import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { StepState } from '#/store/AsyncActionReducers';
import { stepHandlers, stepThunk, stepTypes } from '#/store/asyncStep';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';
import { SessionActions } from '#/store/session/actions';
import { AppScreenViewApi } from '../AppScreenViewApi';

export const INITIAL_STATE: StepState = {};

const KEY = NamespaceRegistry.screens.admin.default;
const { loadScreenView } = stepTypes(KEY, 'loadScreenView');

export const reducer = new DynamicReducer(KEY, createReducer(INITIAL_STATE, stepHandlers(loadScreenView)));

export const Actions = {
  loadScreenViewAsync: stepThunk(loadScreenView, AppScreenViewApi.loadScreenView),
  logoutSuperAdmin: SessionActions.logoutSuperAdmin,
};
