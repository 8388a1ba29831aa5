import type { ApiError } from '#/common/callbacks';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { inPlainWords } from '#/platform/fullDevice';

/** The screens of the start are soon gone, and would take their own messages along. */
export function tellForLong({ error }: { error: ApiError }) {
  const { message } = inPlainWords(error) as ApiError;
  ToastHelper.danger({ text: message, duration: 15_000 });
}
