import { RoomPicture } from '#/images/RoomPicture';
import type { RoomInfo } from '#/services/rooms/types';
import { textsOf } from '#/translations/textsOf';
import { PagedList, type PagedListProps } from '../common/PagedList';
import { RoomListItem } from './RoomListItem';

const t = textsOf('screens.plazzo.default');

type Props = PagedListProps<RoomInfo> & {
  onFollow: (room: RoomInfo) => void;
  onJoinRoom: (room: RoomInfo) => void;
};

/** Rooms below each other. */
export const RoomListView = ({ onFollow, onJoinRoom, ...list }: Props) => (
  <PagedList
    {...list}
    texts={{ loading: t('loading'), loadingMore: t('loadingMore'), nothing: t('nothing') }}
    picture={<RoomPicture />}
    keyOf={({ roomNo }) => String(roomNo)}
    renderItem={(room) => <RoomListItem item={room} onFollow={onFollow} onJoinRoom={onJoinRoom} />}
  />
);
