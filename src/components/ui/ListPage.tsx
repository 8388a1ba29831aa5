import type { ReactNode } from 'react';

import { NavigationService } from '#/navigation/NavigationService';
import type { IconName } from '#/platform/icons';
import { t } from '#/translations';
import { AppHeader } from './AppHeader';
import { EmptyState } from './EmptyState';
import { ListGroup, ListRow } from './ListRow';
import { Page } from './Page';
import { ScrollView } from './ScrollView';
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
      <ScrollView>
        <ListGroup first>
          {entries.map(({ title, note, left, onPress }, i) => (
            <ListRow
              // biome-ignore lint/suspicious/noArrayIndexKey: the same one may be there twice, and none moves
              key={i}
              left={left}
              title={<Text look="strong">{title}</Text>}
              note={note}
              last={i === entries.length - 1}
              onPress={onPress}
            />
          ))}
        </ListGroup>
      </ScrollView>
    ) : (
      <EmptyState text={t('screens.homework.homeworkunit:noContent')} />
    )}
  </Page>
);
