import type { ApiError } from '#/common/callbacks';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.homework.practiceresult');

/** The service keeps the result from before a line was said again. Who said it may be anywhere by now. */
export const tellRefusal = ({ message: reason, code }: Pick<ApiError, 'message' | 'code'>) =>
  ToastHelper.danger({ text: t('unitResultUpdateFailure', { reason, code }), duration: 5000 });
