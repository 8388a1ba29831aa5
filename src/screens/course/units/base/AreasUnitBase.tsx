import type { Ref } from 'react';
import { StyleSheet, type View } from 'react-native';

import { replaceAt } from '#/common/utils/lists';
import { ChineseText } from '#/components/chinese/ChineseText';
import { phoneColumn } from '#/platform/phoneColumn';
import { texts } from '../colors';
import { AnswerArea } from '../shared/AnswerArea';
import { type Spot, spotOf } from '../shared/movements';
import { shareText } from '../shared/share';
import { Tile, type TileProps } from '../shared/Tile';
import {
  type ArticleData,
  BasePracticeUnitWithGeneralArticle,
  MIN_ANSWERS,
} from './BasePracticeUnitWithGeneralArticle';

const NONE = -1;

/** Answers about an article that are put together in numbered areas. Each lists the places of its tiles in their bank. */
export abstract class AreasUnitBase<Data extends ArticleData> extends BasePracticeUnitWithGeneralArticle<
  Data,
  number[][],
  { selectedAnswerArea: number }
> {
  /** The area that is worked on. */
  override state = { selectedAnswerArea: 0 };

  /** As it was when the exercise opened: else, on a device that is turned back, all would move with the next tile. */
  private readonly share = 0.4 * phoneColumn.size().height;

  /** Where the next tile comes is best seen together with those that can be taken. */
  override get room() {
    return this.props.mode === 2 ? MIN_ANSWERS : Math.max(MIN_ANSWERS, this.share);
  }

  protected abstract isRight(area: number, chosen: number[]): boolean;
  /** Whether one tile of an area is right where it lies. */
  protected abstract isTileRight(area: number, chosen: number[], at: number): boolean;
  /** How many tiles an area still lacks. */
  protected abstract countMissing(area: number, chosen: number[]): number;
  protected abstract textOf(area: number, place: number): string;
  /** What is needed for the next tile is in view: where it comes, and what can be taken. */
  protected abstract showMore(): void;

  override scoreOf(answer: number[][]) {
    return shareText(answer.map((chosen, area) => this.isRight(area, chosen)));
  }

  override submitResult() {
    this.setState({ selectedAnswerArea: NONE });
    this.report();
  }

  protected isCurrent(area: number) {
    return !this.isClosed && area === this.state.selectedAnswerArea;
  }

  protected selectArea(selectedAnswerArea: number) {
    this.setState({ selectedAnswerArea }, () => this.showMore());
  }

  /** Notes what lies in an area now. Once it is complete, the next one that isn't has its turn. */
  protected fill(area: number, chosen: number[]) {
    const answer = replaceAt(this.userResult.answer, area, chosen);
    this.keep({ answer });
    if (this.countMissing(area, chosen) !== 0) return this.selectArea(area);
    const isOpen = answer.map((each, i) => this.countMissing(i, each) > 0);
    const after = isOpen.indexOf(true, area);
    this.selectArea(after === NONE ? isOpen.indexOf(true) : after);
  }

  deselectChoice(area: number, place: number) {
    const { answer } = this.userResult;
    const left = answer[area]?.filter((other) => other !== place) ?? [];
    this.keep({ answer: replaceAt(answer, area, left) });
    this.selectArea(area);
  }

  /** The tiles that can still be taken, first those behind `place`. Those that are taken keep their places. */
  protected findFree(tiles: (View | null)[], isTaken: (place: number) => boolean, place = 0) {
    const free = tiles.map((tile, other) => (isTaken(other) ? null : tile));
    return [...free.slice(place), ...free.slice(0, place)].filter(Boolean);
  }

  /** The tile that was just pressed, on its way between this area and the bank. */
  #moved?: { area: number; place: number; start: Spot };

  override componentDidUpdate() {
    this.#moved = undefined;
  }

  private isMoving(area: number, place: number) {
    return area === this.#moved?.area && place === this.#moved.place;
  }

  /** A tile that lies in an area, or may come there from the bank. */
  protected renderTile(
    area: number,
    place: number,
    { onPress, ...props }: Pick<TileProps, 'ref' | 'state' | 'mark'> & { onPress: () => void },
  ) {
    // Nothing comes back to its place any more.
    if (this.showRightOrWrong && props.state === 'gone') return null;
    return (
      <Tile
        key={place}
        {...props}
        start={this.isMoving(area, place) && props.state !== 'gone' ? this.#moved?.start : undefined}
        hitSlop={HIT}
        style={styles.tile}
        onPress={(event) => {
          this.#moved = { area, place, start: spotOf(event) };
          onPress();
        }}
      >
        {(ink) => <ChineseText style={[texts.option, ink]}>{this.textOf(area, place)}</ChineseText>}
      </Tile>
    );
  }

  /** With a `cursor`, where the next tile comes is kept in view, too. */
  protected renderArea(area: number, cursor?: Ref<View>) {
    const chosen = this.currentResult.answer[area] ?? [];
    return (
      <AnswerArea
        isCurrent={this.isCurrent(area)}
        cursor={cursor}
        isAbove={chosen.some((place) => this.isMoving(area, place))}
        onPress={() => this.selectArea(area)}
      >
        {chosen.map((place, at) =>
          this.renderTile(area, place, {
            mark: this.verdict(this.isTileRight(area, chosen, at)),
            onPress: () => this.deselectChoice(area, place),
          }),
        )}
      </AnswerArea>
    );
  }
}

/** Up to the neighbours. */
const HIT = { top: 5, bottom: 5, left: 0, right: 12 };

const styles = StyleSheet.create({ tile: { marginRight: 12, marginVertical: 6 } });
