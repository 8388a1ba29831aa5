import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { NotificationActionTypes } from '#/store/notification/actionTypes';
import { type ClassSummary, MyClassApi } from './MyClassApi';

type State = { classes: ClassSummary[] | null };

export const myClass = defineScreen(NamespaceRegistry.screens.me.myClass, { classes: null } as State, {
  steps: {
    loadScreenView: {
      call: MyClassApi.loadScreenView,
      success: (_, { classes }) => ({ classes }),
    },
  },
  hears: {
    /** It may come before the list has. */
    [NotificationActionTypes.RECEIVED_NEW_CLASS]: ({ classes }, { data }: { data: ClassSummary }) =>
      classes?.some(({ id }) => id === data.id) ? {} : { classes: [...(classes ?? []), data] },
  },
});
