import { type ReactElement, type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import type { ApiError } from '#/common/callbacks';
import { AppColors, AppSizes } from '#/common/theme';
import { LoadFailure } from '#/components/base/LoadFailure';
import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { FlatList } from '#/components/ui/FlatList';
import { Text } from '#/components/ui/Text';
import { t } from '#/translations';

export type PagedListProps<Item> = {
  data: Item[];
  allLoaded: boolean;
  loading: boolean;
  /** Why the last request has failed. */
  error?: ApiError | null;
  /** The page asked for last. */
  page: number;
  /** Without it the list is as it is given: it neither grows nor can be pulled down. */
  onLoadPage?: (page: number) => void;
};

type Props<Item> = PagedListProps<Item> & {
  /** What it says while it waits, and when there is nothing. */
  texts: { loading: string; loadingMore: string; nothing: string };
  /** Where there is nothing, in place of the empty exercise book. */
  picture?: ReactNode;
  keyOf: (item: Item) => string;
  renderItem: (item: Item) => ReactElement;
};

/** A list that comes page by page: the first one when it appears, the next ones at its end. */
export function PagedList<Item>({
  data,
  allLoaded,
  loading,
  error,
  page,
  onLoadPage,
  texts,
  picture,
  keyOf,
  renderItem,
}: Props<Item>) {
  const refresh = () => {
    if (!loading) onLoadPage?.(1);
  };
  const loadNext = () => {
    if (!loading && !allLoaded) onLoadPage?.(page + 1);
  };
  const height = useRef(0);
  /** Nobody can reach the end of a list that leaves room below it: the next page comes by itself. */
  const isShort = useRef(false);
  const begin = useEffectEvent(refresh);
  useEffect(() => begin(), []);

  const wait = (text: string) => (
    <View style={styles.wait}>
      <ActivityIndicator size="small" color={AppColors.accent} />
      <Text look="note">{text}</Text>
    </View>
  );
  const reload = error && (
    <Button kind="light" title={t('components.base.loadScreenErrorHandler:reload')} onPress={loadNext} />
  );
  const nothing = allLoaded ? (
    <EmptyState picture={picture} text={texts.nothing} />
  ) : (
    error && <LoadFailure error={error} onReload={loadNext} />
  );
  return (
    <FlatList
      data={data}
      keyExtractor={keyOf}
      renderItem={({ item }) => renderItem(item)}
      contentContainerStyle={[styles.list, data.length === 0 && styles.whole]}
      refreshing={loading && page === 1}
      onRefresh={onLoadPage && refresh}
      onEndReachedThreshold={0.2}
      onEndReached={() => data.length > 0 && !isShort.current && loadNext()}
      onLayout={({ nativeEvent }) => {
        // Below another page it has no size.
        height.current = nativeEvent.layout.height || height.current;
      }}
      onContentSizeChange={(_, length) => {
        isShort.current = data.length > 0 && length > 0 && length <= height.current;
        if (isShort.current) loadNext();
      }}
      ListEmptyComponent={<View style={styles.empty}>{loading ? wait(texts.loading) : nothing}</View>}
      ListFooterComponent={
        data.length > 0 && !allLoaded ? (
          <View style={styles.footer}>{loading && page > 1 ? wait(texts.loadingMore) : reload}</View>
        ) : null
      }
    />
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: AppSizes.edge },
  whole: { flexGrow: 1 },
  wait: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.paddingSml },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  // Always as high: a list that changes its length has a new end, which would ask again at once after a failure.
  footer: { height: 64, alignItems: 'center', justifyContent: 'center' },
});
