import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { Button } from '#/components/ui/Button';
import { ListGroup, ListRow } from '#/components/ui/ListRow';
import { useTexts } from '#/translations/useTexts';

type Props = { error: ApiError; onReload: () => void };

/**
 * Stands in the place of an account that couldn't be loaded, and of nothing else: a student on a train comes through
 * here to the homework on the device.
 */
export function MissingAccount({ error: { message: reason, code }, onReload }: Props) {
  const { t } = useTexts(NamespaceRegistry.components.base.loadScreenErrorHandler);
  return (
    <ListGroup first>
      <ListRow
        title={t('error', { reason, code })}
        lines={6}
        right={<Button small kind="light" title={t('reload')} onPress={onReload} />}
        last
      />
    </ListGroup>
  );
}
