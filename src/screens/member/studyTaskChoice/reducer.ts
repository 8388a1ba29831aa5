import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { study } from '#/services/study/steps';
import type { StudyTask } from '#/services/study/types';
import { defineScreen } from '#/store/defineScreen';
import { StudyTaskChoiceApi } from './StudyTaskChoiceApi';

export const studyTaskChoice = defineScreen(
  NamespaceRegistry.screens.member.studyTaskChoice,
  { studyTask: null as StudyTask | null },
  {
    steps: {
      loadScreenView: {
        as: study.addStudyTask,
        call: StudyTaskChoiceApi.loadScreenView,
        success: (_, { studyTask }) => ({ studyTask: studyTask ?? null }),
      },
    },
    follows: [study.saveStudyPlan],
  },
);
