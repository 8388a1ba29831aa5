import { useEffect, useEffectEvent } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { FlatList } from '#/components/ui/FlatList';
import { Text } from '#/components/ui/Text';
import type { RoomInfo } from '#/services/rooms/types';
import { t } from '#/translations';
import { RoomListItem } from './RoomListItem';

type Props = {
  data: RoomInfo[];
  allLoaded: boolean;
  loading: boolean;
  /** The last request has failed. */
  hasFailed?: boolean;
  /** The page asked for last. */
  page: number;
  /** Without it the list is as it is given: it neither grows nor can be pulled down. */
  onLoadPage?: (page: number) => void;
  onFollow: (room: RoomInfo) => void;
  onJoinRoom: (room: RoomInfo) => void;
};

/** Rooms below each other. The list asks for its first page when it appears, and for the next one at its end. */
export function RoomListView({ data, allLoaded, loading, hasFailed, page, onLoadPage, ...actions }: Props) {
  const refresh = () => {
    if (!loading) onLoadPage?.(1);
  };
  const loadNext = () => {
    if (!loading && !allLoaded) onLoadPage?.(page + 1);
  };
  const begin = useEffectEvent(refresh);
  useEffect(() => begin(), []);

  const wait = (text: string) => (
    <View style={styles.wait}>
      <ActivityIndicator size="small" color={AppColors.accent} />
      <Text look="note">{text}</Text>
    </View>
  );
  const reload = hasFailed && (
    <Button kind="light" title={t('components.base.loadScreenErrorHandler:reload')} onPress={loadNext} />
  );
  const nothing = allLoaded ? <EmptyState text={t('screens.plazzo.default:nothing')} /> : reload;
  return (
    <FlatList
      data={data}
      keyExtractor={({ roomNo }) => String(roomNo)}
      renderItem={({ item }) => <RoomListItem item={item} {...actions} />}
      contentContainerStyle={styles.list}
      refreshing={loading && page === 1}
      onRefresh={onLoadPage && refresh}
      onEndReachedThreshold={0.2}
      onEndReached={() => data.length > 0 && loadNext()}
      ListEmptyComponent={
        <View style={styles.empty}>{loading ? wait(t('screens.plazzo.default:loading')) : nothing}</View>
      }
      ListFooterComponent={
        data.length > 0 && !allLoaded ? (
          <View style={styles.footer}>
            {loading && page > 1 ? wait(t('screens.plazzo.default:loadingMore')) : reload}
          </View>
        ) : null
      }
    />
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingBottom: AppSizes.edge },
  wait: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingSml },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  // Always as high: a list that changes its length has a new end, which would ask again at once after a failure.
  footer: { height: 64, alignItems: 'center', justifyContent: 'center' },
});
