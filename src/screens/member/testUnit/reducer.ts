import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { openAtOnce, PAGES_STATE, pageChanges } from '#/screens/course/units/runner/pages';
import { study } from '#/services/study/steps';
import { defineScreen } from '#/store/defineScreen';
import { MemberTestApi } from '../MemberTestApi';

export const testUnit = defineScreen(NamespaceRegistry.screens.member.testUnit, PAGES_STATE, {
  steps: {
    loadScreenView: openAtOnce,
    completeTest: { as: study.completeTest, call: MemberTestApi.completeTest },
  },
  changes: pageChanges,
});
