import { memo, type ReactElement, type Ref } from 'react';
import {
  type FlatListProps,
  type ListRenderItem,
  type ListRenderItemInfo,
  RefreshControl,
  // biome-ignore lint/style/noRestrictedImports: this is the app's own list
  FlatList as ToolkitFlatList,
} from 'react-native';

import { AppColors } from '#/common/theme';
import { ScrollView } from './ScrollView';

export type FlatList<Item> = ToolkitFlatList<Item>;

type RowProps = ListRenderItemInfo<unknown> & {
  draw: (row: ListRenderItemInfo<unknown>) => ReactElement | null;
};

/** The toolkit draws all its rows anew whenever some come or go. They change only with the screen around the list. */
const Row = memo(({ draw, ...row }: RowProps) => draw(row));

/**
 * A long list of which only the rows in sight, and those two screens before and behind, are drawn. Its rows are drawn
 * anew when the screen is, not while they are moved.
 */
export function FlatList<Item>({
  onRefresh,
  refreshing,
  renderItem,
  ...props
}: FlatListProps<Item> & { ref?: Ref<ToolkitFlatList<Item>> }) {
  const draw = (row: ListRenderItemInfo<unknown>) =>
    renderItem?.(row as ListRenderItemInfo<Item>) as ReactElement | null;
  const renderRow: ListRenderItem<Item> = (row) => <Row {...row} draw={draw} />;
  return (
    <ToolkitFlatList
      refreshControl={
        onRefresh ? (
          <RefreshControl
            colors={[AppColors.accent]}
            tintColor={AppColors.accent}
            refreshing={refreshing ?? false}
            onRefresh={onRefresh}
          />
        ) : undefined
      }
      renderScrollComponent={(list) => <ScrollView {...list} />}
      renderItem={renderRow}
      windowSize={5}
      {...props}
    />
  );
}
