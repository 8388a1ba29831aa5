import { useContext, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { SentenceData } from '#/common/sentence/types';
import type { TextsByLanguage } from '#/common/utils/language';
import { isSubjective } from '#/common/utils/units';
import { useIsWriting } from '#/components/typing/useIsWriting';
import type { Article } from '../shared/ArticleFrame';
import { HeldWayOn } from '../shared/NoWayOn';
import { PageTitle } from '../shared/PageTitle';
import { type ReferenceAnswer, ReferenceAnswerView } from '../shared/ReferenceAnswerView';
import { UnbuiltUnit } from '../shared/UnbuiltUnit';
import { useTightness } from '../shared/useTightness';
import type { UnitProps, UnitResult } from '../types';
import { UnitView } from '../UnitView';
import { Top } from './tops';

/** What the items of a page are about. Which of it is shown above them depends on the page's code. */
export type PageArticle = Article & { sentences?: SentenceData[]; htmlContent?: string };

/** The content of a page of items. What it lacks may be null. */
export type PageData<Item = unknown> = {
  title?: TextsByLanguage | null;
  article?: PageArticle | null;
  singleUnits?: Item[] | null;
  /** What a teacher would have answered, who judges the items. */
  referenceAnswers?: (ReferenceAnswer | null)[] | null;
};

const hasAnswer = ({ answer, files }: Partial<UnitResult>) => answer != null || files != null;

/** The item of a page that has its turn. The runner shows the page anew for the next one. */
export function SingleUnit({ data, childIndex, result, ...props }: UnitProps<PageData>) {
  const place = childIndex ?? 0;
  const item = data.singleUnits?.[place];
  if (!item) return <UnbuiltUnit {...props} />;
  return (
    <UnitView
      {...props}
      isItem
      id={String(place)}
      data={item}
      result={result && hasAnswer(result) ? result : null}
    />
  );
}

/** Those for the item that has its turn. Where each has one, the others would answer the next questions. */
function referencesFor({ data, childIndex, unitType }: UnitProps<PageData>) {
  const { referenceAnswers, singleUnits } = data;
  if (!referenceAnswers || !isSubjective(unitType)) return [];
  const hasOneEach = referenceAnswers.length === singleUnits?.length;
  return referenceAnswers.filter(
    (reference, place) =>
      (reference?.text || reference?.image) && (!hasOneEach || place === (childIndex ?? 0)),
  );
}

/** Whether they may be read. Who goes from one field to the next is still at it, and would copy them. */
function useMaySee({ mode, reportResultDone, isAnswered }: UnitProps, isAny: boolean) {
  const isWriting = useIsWriting(isAny);
  const { isHeld } = useContext(HeldWayOn);
  // Who has seen them can read on while he mends his own.
  const hasSeen = useRef(false);
  hasSeen.current ||= mode === 0 && Boolean(reportResultDone || (isAnswered && !isWriting && !isHeld));
  return hasSeen.current;
}

/**
 * A page of items: its title stays, and what else stands above or below an item scrolls with it. While the keyboard leaves
 * little room the title does so, too, and nothing jumps for that.
 */
export const SingleUnitContainer = (props: UnitProps<PageData>) => {
  const { title, article } = props.data;
  const all = referencesFor(props);
  const references = useMaySee(props, all.length > 0) ? all : [];
  const item = useRef<View>(null);
  const fixedTop = useRef<View>(null);
  const isTight = useTightness(item, fixedTop);
  return (
    <View style={styles.page}>
      {!isTight && <PageTitle of={title} />}
      <View ref={item} style={styles.page}>
        <SingleUnit
          {...props}
          fixedTop={fixedTop}
          renderMultiTop={(isBelowTop) => (
            <>
              {isTight && !isBelowTop && <PageTitle of={title} scrolls />}
              <Top unitType={props.unitType} article={article} />
            </>
          )}
          renderMultiEnd={
            references.length > 0
              ? () => references.map((reference, i) => <ReferenceAnswerView key={i} {...reference} />)
              : undefined
          }
        />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
});
