import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.course.unit');

/** Stands in for an exercise that this app can't show, and lets the learner go on. */
export const UnbuiltUnit = ({ onContinue }: { onContinue?: () => void }) => (
  <EmptyState text={t('unbuilt')}>
    {onContinue && <Button title={t('continue')} onPress={onContinue} />}
  </EmptyState>
);
