import type { ReactNode } from 'react';

import { NavigationService } from '#/navigation/NavigationService';
import type { IconName } from '#/platform/icons';
import { t } from '#/translations';
import { AppHeader } from './AppHeader';
import { EmptyState } from './EmptyState';
import { FlatList } from './FlatList';
import { ListRow } from './ListRow';
import { Page } from './Page';
import { Text } from './Text';

type Entry = {
  title: string;
  note?: string;
  /** At the left: a glyph by its name, or a picture. */
  left: IconName | ReactNode;
  onPress: () => void;
};

type Props = {
  entries: Entry[];
  /** Without it the arrow leads to the screen before. */
  onBack?: () => void;
  /** In the header, at the right. */
  right?: ReactNode;
  /** Between header and list. */
  children?: ReactNode;
};

/** A page whose rows lead on: books, courses and what is in them. */
export const ListPage = ({ entries, onBack = NavigationService.goBack, right, children }: Props) => (
  <Page>
    <AppHeader title="Tovira" onBack={onBack} right={right} />
    {children}
    {entries.length > 0 ? (
      <FlatList
        data={entries}
        // The same one may be there twice, and none moves.
        keyExtractor={(_, index) => String(index)}
        renderItem={({ item: { title, note, left, onPress }, index }) => (
          <ListRow
            left={left}
            title={<Text look="strong">{title}</Text>}
            note={note}
            last={index === entries.length - 1}
            onPress={onPress}
          />
        )}
      />
    ) : (
      <EmptyState text={t('screens.homework.homeworkunit:noContent')} />
    )}
  </Page>
);
