import type { Ref } from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the app's own list
import { type FlatListProps, RefreshControl, FlatList as ToolkitFlatList } from 'react-native';

import { AppColors } from '#/common/theme';
import { ScrollView } from './ScrollView';

export type FlatList<Item> = ToolkitFlatList<Item>;

/** A long list of which only the rows near the visible ones are drawn. */
export const FlatList = <Item,>({
  onRefresh,
  refreshing,
  ...props
}: FlatListProps<Item> & { ref?: Ref<ToolkitFlatList<Item>> }) => (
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
    {...props}
  />
);
