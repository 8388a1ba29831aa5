import { createRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { buildFilePathInUnits } from '#/common/utils/files';
import { replaceAt } from '#/common/utils/lists';
import { newDrawingId } from '#/components/blanks/drawings';
import { type Sketch, SketchCanvasModal } from '#/components/blanks/SketchCanvasModal';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import {
  type ArticleData,
  BasePracticeUnitWithGeneralArticle,
} from '../base/BasePracticeUnitWithGeneralArticle';
import { type ReferenceAnswer, ReferenceAnswerView } from '../shared/ReferenceAnswerView';

export type DrawingData = ArticleData & { referenceAnswers?: (ReferenceAnswer | null)[] | null };

/** What is drawn at several places, each on a page of its own. A teacher judges it. */
export abstract class DrawingUnitBase<Data extends DrawingData> extends BasePracticeUnitWithGeneralArticle<
  Data,
  string[],
  { opened: number }
> {
  /** The place that was drawn at last. */
  override state = { opened: 0 };
  /** How many places there are. */
  protected abstract readonly count: number;
  /** What is written, or drawn on, at a place. */
  protected abstract subjectOf(place: number): { char?: string; bgSrc?: string };

  private readonly canvas = createRef<SketchCanvasModal>();
  /** What was drawn since the exercise opened, by place. The answer follows once it has arrived at the service. */
  private readonly tempImages = new Map<number, Sketch>();

  /** The paths of the drawings. */
  get emptyAnswer(): string[] {
    return Array(this.count).fill('');
  }

  override restore(stored: (string | null)[]) {
    return this.emptyAnswer.map((none, place) => stored[place] ?? none);
  }

  override scoreOf() {
    return null;
  }

  /** A drawing is best seen as a whole. */
  override get room() {
    return 250;
  }

  /** The teacher's pictures can still be enlarged. */
  override get noReadonlyOverlay() {
    return true;
  }

  _answerIsEnd() {
    return this.userResult.answer.every(Boolean);
  }

  private open(place: number) {
    this.setState({ opened: place });
    this.canvas.current?._open(place);
  }

  private save = (sketch: Sketch) => {
    const place = Number(sketch.editId);
    // Who draws anew looks at what he has mended.
    const onDrawn = this.drawingAt(place) ? undefined : this.showCursor;
    this.tempImages.set(place, sketch);
    this.forceUpdate(onDrawn);
    this.saveImage(newDrawingId(), sketch.encoded, ({ virtualPath }) => {
      // It has been drawn anew meanwhile.
      if (this.tempImages.get(place) !== sketch) return;
      if (virtualPath) return this.keep({ answer: replaceAt(this.userResult.answer, place, virtualPath) });
      // The drawing before still is the answer.
      this.tempImages.delete(place);
      this.forceUpdate();
    });
  };

  /** The address of the drawing at a place. */
  protected drawingAt(place: number) {
    const sketch = this.tempImages.get(place);
    if (sketch) return `data:image/png;base64,${sketch.encoded}`;
    const path = this.userResult.answer[place];
    return path && buildFilePathInUnits(path);
  }

  /** The place to be drawn next: an empty one behind the last drawing, else the first. What it belongs to is `current`. */
  protected get next() {
    const isOpen = this.emptyAnswer.map((_, place) => !this.drawingAt(place));
    return this.findOpen(isOpen, this.state.opened);
  }

  /** What opens the page to draw on, as long as something can be answered. */
  protected renderPlace(place: number, name: string, content: ReactNode) {
    if (this.isClosed) return <View style={styles.place}>{content}</View>;
    return (
      <Touchable
        ref={place === this.next ? this.cursor : undefined}
        accessibilityLabel={name}
        style={styles.place}
        onPress={() => this.open(place)}
      >
        {content}
        <View style={styles.sign}>
          <Icon set="FontAwesome" name="pencil" size={17} color={AppColors.link} />
        </View>
      </Touchable>
    );
  }

  protected renderReference(number: number) {
    const reference = this.mayCompare && this.data.referenceAnswers?.[number];
    const maxImgWidth = Math.trunc(0.9 * (this.width - 2 * AppSizes.edge));
    return reference && <ReferenceAnswerView {...reference} maxImgWidth={maxImgWidth} />;
  }

  protected abstract renderPlaces(): ReactNode;

  _renderBody() {
    return (
      <>
        {this.renderPlaces()}
        <SketchCanvasModal
          ref={this.canvas}
          isReadonly
          {...this.subjectOf(this.state.opened)}
          onSave={this.save}
        />
      </>
    );
  }
}

const styles = StyleSheet.create({
  place: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  sign: { alignItems: 'center', justifyContent: 'center', width: 24, height: 24 },
});
