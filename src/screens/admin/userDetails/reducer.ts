import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { SessionActions } from '#/store/session/actions';
import { AdminUserService } from '../AdminUserService';
import { AppScreenViewApi } from '../AppScreenViewApi';

export const userDetails = defineScreen(
  NamespaceRegistry.screens.admin.userDetails,
  {},
  {
    steps: {
      loadScreenView: { call: AppScreenViewApi.loadScreenView },
      switchMember: {
        call: AdminUserService.loginUser,
        // The session turns into the user's.
        next: SessionActions.loginSuccess,
      },
    },
  },
);
