import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { RoomService } from '#/services/rooms/RoomService';
import type { RoomAck, RoomInfo } from '#/services/rooms/types';
import { serverText } from './texts';

/** Lets a request to the room server be the call of a screen's step. */
export const askRoom =
  <Fields, Data>(ask: (fields: Fields, callback: (reply: RoomAck<Data>) => void) => void) =>
  (fields: Fields, onSuccess: OnSuccess<RoomAck<Data>>, onFailure: OnFailure) =>
    ask(fields, (reply) => {
      if (reply.error) onFailure({ code: reply.error, message: serverText(reply.message) });
      else onSuccess(reply);
    });

/** Changes one setting of the room in which the user is. */
export const changeSetting = <Value extends string | number>(key: string) =>
  askRoom<{ value: Value }, RoomInfo>(({ value }, callback) =>
    RoomService.updateSetting({ key, value }, callback),
  );
