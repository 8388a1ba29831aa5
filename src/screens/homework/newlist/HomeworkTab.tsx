import { memo } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { isDeepEqual } from '#/common/utils/values';
import { HomeworkRow } from '#/components/homework/HomeworkRow';
import { FlatList } from '#/components/ui/FlatList';
import { ListRow } from '#/components/ui/ListRow';
import type { HomeworkOfflineProblemVO } from '#/services/homework/OfflineHomeworkApi';
import type { HomeworkSummary } from '#/services/homework/store/types';

type Does = {
  onOpen: (homework: HomeworkSummary) => void;
  onReport: (problem: HomeworkOfflineProblemVO) => void;
};

type Props = Does & {
  /** The place of the tab. */
  type: number;
  list: HomeworkSummary[];
  /** The packages that are there. What has been done needs none. */
  onDevice?: Set<string>;
  isRefreshing: boolean;
  /** A further page is on its way. */
  isGrowing: boolean;
  onRefresh: () => void;
  onEnd: (type: number) => void;
};

/** The homework of one tab. All that it shows is given to it, so it rests while only the other one changes. */
export const HomeworkTab = memo(function HomeworkTab({
  type,
  list,
  onDevice,
  isRefreshing,
  isGrowing,
  onRefresh,
  onEnd,
  ...does
}: Props) {
  return (
    <FlatList
      data={list}
      keyExtractor={({ userHomeworkId }) => userHomeworkId}
      renderItem={({ item, index }) => (
        <Row
          homework={item}
          isOnDevice={onDevice?.has(item.homeworkId)}
          last={index + 1 === list.length}
          {...does}
        />
      )}
      onEndReachedThreshold={0.1}
      onEndReached={() => onEnd(type)}
      onRefresh={onRefresh}
      refreshing={isRefreshing}
      ListFooterComponent={
        isGrowing ? <ActivityIndicator color={AppColors.accent} style={styles.more} /> : null
      }
    />
  );
});

type RowProps = Does & {
  homework: HomeworkSummary;
  /** Unset for what has been done. */
  isOnDevice?: boolean;
  last: boolean;
};

/** It rests until something changes that it shows: a refresh brings most homework as it was. */
const Row = memo(function Row({ homework, isOnDevice, last, onOpen, onReport }: RowProps) {
  const open = () => onOpen(homework);
  if (isOnDevice === undefined) return <ListRow title={homework.name} last={last} onPress={open} />;
  return (
    <HomeworkRow
      homework={homework}
      isOnDevice={isOnDevice}
      onOpen={open}
      onReport={onReport}
      keepsButton
      last={last}
    />
  );
}, isDeepEqual);

const styles = StyleSheet.create({ more: { paddingVertical: AppSizes.edge } });
