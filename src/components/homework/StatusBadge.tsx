import { useSelector } from 'react-redux';

import { AppColors } from '#/common/theme';
import { Badge } from '#/components/ui/Badge';
import { OfflineStorageHelper, StatusEnum } from '#/services/homework/store/OfflineStorageHelper';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.offline.offlineHomeworkList');

const badges = {
  [StatusEnum.Pending]: { key: 'pending', color: AppColors.link },
  [StatusEnum.PendingSubmitting]: { key: 'PendingSubmitting', color: AppColors.link },
  [StatusEnum.PendingWithError]: { key: 'pendingWithError', color: AppColors.ground.danger },
} as const;

/** How work stands that hasn't reached the service yet. Without such work there is no badge. */
export function StatusBadge({ userHomeworkId }: { userHomeworkId: string }) {
  const status = useSelector(() => OfflineStorageHelper.getHomeworkStatus(userHomeworkId));
  const badge = badges[status as keyof typeof badges];
  return badge ? <Badge text={t(badge.key)} color={badge.color} /> : null;
}
