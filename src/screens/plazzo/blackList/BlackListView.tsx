import { Avatar } from '#/components/ui/Avatar';
import { Button } from '#/components/ui/Button';
import { ListRow } from '#/components/ui/ListRow';
import type { BlacklistEntry } from '#/services/rooms/RoomApi';
import { textsOf } from '#/translations/textsOf';
import { PagedList, type PagedListProps } from '../common/PagedList';

const t = textsOf('screens.plazzo.blackList');

type Props = PagedListProps<BlacklistEntry> & { onRemove: (entry: BlacklistEntry) => void };

export const BlackListView = ({ onRemove, ...list }: Props) => (
  <PagedList
    {...list}
    texts={{ loading: t('loading'), loadingMore: t('loadingMore'), nothing: t('blackListEmpty') }}
    keyOf={({ userId }) => userId}
    renderItem={(entry) => (
      <ListRow
        left={<Avatar icon={entry.icon} size={32} />}
        title={entry.name}
        right={<Button small kind="outline" title={t('remove')} onPress={() => onRemove(entry)} />}
      />
    )}
  />
);
