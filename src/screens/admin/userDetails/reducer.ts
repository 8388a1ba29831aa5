import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { Callbacks } from '#/services/apiClient/types';
import type { StepState } from '#/store/AsyncActionReducers';
import { stepHandlers, stepThunk, stepTypes } from '#/store/asyncStep';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';
import type { AppThunk } from '#/store/types';
import type { SignInAnswer } from '../../account/common/postSignIn';
import { Actions as LoginActions } from '../../account/login/reducer';
import { AdminUserService } from '../AdminUserService';
import { AppScreenViewApi } from '../AppScreenViewApi';

export const INITIAL_STATE: StepState = {};

const KEY = NamespaceRegistry.screens.admin.userDetails;
export const UserDetailsActionTypes = stepTypes(KEY, 'loadScreenView', 'switchMember');
const { loadScreenView, switchMember } = UserDetailsActionTypes;

export const reducer = new DynamicReducer(
  KEY,
  createReducer(INITIAL_STATE, stepHandlers(loadScreenView, switchMember)),
);

export const Actions = {
  loadScreenViewAsync: stepThunk(loadScreenView, AppScreenViewApi.loadScreenView),
  /** The session is the user's before the screen hears of it. */
  switchMemberAsync:
    (memberId: string): AppThunk =>
    (dispatch) => {
      const signIn = (_: object, ...[onSuccess, onFailure]: Callbacks<SignInAnswer>) =>
        AdminUserService.loginUser(
          memberId,
          (answer) => {
            dispatch(LoginActions.loginSuccess(answer));
            onSuccess(answer);
          },
          onFailure,
        );
      dispatch(stepThunk(switchMember, signIn)({ memberId }));
    },
};
