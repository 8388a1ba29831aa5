import { LoadScreenErrorHandler } from '#/components/base/LoadScreenErrorHandler';
import { toastHost } from '#/components/ui/ToastHost';

export const LoadErrorPage = () => (
  <LoadScreenErrorHandler
    screenID="gallery"
    error={{ message: 'Request Timeout', code: -100 }}
    onReload={() => toastHost.show({ text: 'Reload' })}
  />
);
