import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { addStudyPlan } from '../addStudyPlan/reducer';
import { editReportMail } from '../editReportMail/reducer';
import { type ReportMail, type StudyPlan, StudyPlanListApi } from './StudyPlanListApi';

type State = { currentStudyPlan: StudyPlan[]; historyStudyPlans: StudyPlan[]; reportMails: ReportMail[] };
const INITIAL_STATE: State = { currentStudyPlan: [], historyStudyPlans: [], reportMails: [] };

export const studyPlanList = defineScreen(NamespaceRegistry.screens.me.studyPlanList, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      call: StudyPlanListApi.loadScreenView,
      success: (_, { studyPlanDetails, reportMailDetails }) => ({
        currentStudyPlan: studyPlanDetails.currentStudyPlan,
        historyStudyPlans: studyPlanDetails.historyStudyPlans,
        reportMails: reportMailDetails.reportMails,
      }),
    },
    deleteStudyPlan: { call: StudyPlanListApi.deleteStudyPlan, keeps: ['id'] },
  },
  follows: [addStudyPlan.steps.saveStudyPlan, editReportMail.steps.saveReportMail],
});
