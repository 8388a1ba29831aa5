import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { study } from '#/services/study/steps';
import { defineScreen } from '#/store/defineScreen';
import { AddStudyPlanApi } from './AddStudyPlanApi';

export const addStudyPlan = defineScreen(
  NamespaceRegistry.screens.me.addStudyPlan,
  {},
  { steps: { saveStudyPlan: { call: AddStudyPlanApi.saveStudyPlan, as: study.saveStudyPlan } } },
);
