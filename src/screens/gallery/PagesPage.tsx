import { useState } from 'react';

import { Button } from '#/components/ui/Button';
import { EmptyState } from '#/components/ui/EmptyState';
import { Pager } from '#/components/ui/Pager';

const titles = ['New', 'History', '第三页'];

/** Pages under their titles, which also turn by themselves. */
export function PagesPage() {
  const [page, setPage] = useState(1);
  return (
    <Pager titles={titles} page={page} onPage={setPage}>
      {titles.map((title) => (
        <EmptyState key={title} text={`${title}: ${page + 1} / ${titles.length}`}>
          <Button title="Go on" onPress={() => setPage((page + 1) % titles.length)} />
        </EmptyState>
      ))}
    </Pager>
  );
}
