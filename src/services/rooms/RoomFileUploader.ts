import { FILE_STORAGE } from '#/common/Constants';
import type { OnFailure, OnSuccess } from '#/common/callbacks';
import type { FilePart } from '#/platform/formData/types';
import { CommonFileApi } from '#/services/homework/CommonFileApi';

/** Sends what was recorded in a room, one file after the other. The first one that fails ends it. */
export const RoomFileUploader = {
  uploadFiles(
    files: FilePart[],
    roomId: number,
    onSuccess: OnSuccess<{ virtualPath: string[] }>,
    onFailure: OnFailure,
  ) {
    const place = { uploadPath: `${FILE_STORAGE.TEMP_PATH}plazzo/${roomId}/`, table: 'UserHomeworkUnits' };
    const sent: string[] = [];
    const [...waiting] = files;
    const sendNext = () => {
      const file = waiting.shift();
      if (!file) return onSuccess({ virtualPath: sent });
      const next = ({ virtualPath }: { virtualPath: string }) => {
        sent.push(virtualPath);
        sendNext();
      };
      CommonFileApi.uploadFile(file, next, onFailure, place);
    };
    sendNext();
  },
};
