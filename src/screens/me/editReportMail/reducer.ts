import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { ReportMailApi } from '../common/ReportMailApi';

export const editReportMail = defineScreen(
  NamespaceRegistry.screens.me.editReportMail,
  {},
  { steps: { saveReportMail: { call: ReportMailApi.saveReportMail } } },
);
