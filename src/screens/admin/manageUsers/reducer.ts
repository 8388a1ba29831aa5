import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { StepState } from '#/store/AsyncActionReducers';
import { stepHandlers, stepThunk, stepTypes } from '#/store/asyncStep';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';
import { AdminUserService } from '../AdminUserService';

export const INITIAL_STATE: StepState = {};

const KEY = NamespaceRegistry.screens.admin.manageUsers;
export const ManageUsersActionTypes = stepTypes(KEY, 'searchUsers');
const { searchUsers } = ManageUsersActionTypes;

export const reducer = new DynamicReducer(KEY, createReducer(INITIAL_STATE, stepHandlers(searchUsers)));

export const Actions = {
  searchUsersAsync: stepThunk(searchUsers, ({ text }: { text: string }, ...ends) =>
    AdminUserService.searchUsers(text, ...ends),
  ),
};
