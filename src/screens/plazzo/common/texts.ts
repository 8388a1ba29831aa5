import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { ToastHelper } from '#/components/ui/ToastHelper';
import type { RoomAck } from '#/services/rooms/types';
import { i18n } from '#/translations';
import { textsOf } from '#/translations/textsOf';

const table = NamespaceRegistry.screens.plazzo.room;

export const t = textsOf(table);

/** What the room server says: a key of the room's texts, or plain words, which stay as they are. */
export const serverText = (message?: string): string => i18n.t(message || 'internalError', { ns: table });

export const showToast = (text: string) => void ToastHelper.show({ text, duration: 5000 });

/** For requests whose good answer needs no word. */
export const showRefusal = ({ error, message }: RoomAck<unknown>) => {
  if (error) showToast(serverText(message));
};
