import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { Logger } from '#/common/Logger';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { HomeworkOfflineProcessor } from '#/services/homework/HomeworkOfflineProcessor';
import { saveRecordSetting } from '#/services/homework/steps';
import type { RecordSetting } from '#/services/homework/store/types';
import { UserSettingApi } from '#/services/user/UserSettingApi';
import { defineScreen } from '#/store/defineScreen';

/** Always ends well: without an answer the student begins with what is usual. */
function load(_: undefined, onSuccess: OnSuccess<RecordSetting | null>) {
  HomeworkOfflineProcessor.getRecordConfig(onSuccess, () =>
    UserSettingApi.getRecordConfig(onSuccess, (error) => {
      Logger.log(error);
      onSuccess({});
    }),
  );
}

function save(setting: RecordSetting, onSuccess: OnSuccess<RecordSetting>, onFailure: OnFailure) {
  HomeworkOfflineProcessor.setRecordConfig(setting, () => onSuccess(setting), onFailure);
}

const recordSetting: RecordSetting = { showPinYin: 1, showTranslate: 0, playExample: 0, continuousPlay: 0 };

export const recordSettingScreen = defineScreen(
  NamespaceRegistry.screens.course.recordsetting,
  { recordSetting },
  {
    steps: {
      loadScreenView: {
        call: load,
        success: ({ recordSetting }, data) => ({ recordSetting: { ...recordSetting, ...data } }),
      },
      saveRecordSetting: {
        as: saveRecordSetting,
        call: save,
        success: (_, data) => ({ recordSetting: { ...data } }),
      },
    },
  },
);
