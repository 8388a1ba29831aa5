import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';
import { randomizeArray, replaceAt } from '#/common/utils/lists';
import { textsOf } from '#/translations/textsOf';
import { type Spot, spotOf } from '../shared/movements';
import type { Ink } from '../shared/Piece';
import { Tile, type TileProps } from '../shared/Tile';
import { BaseStandardUnit } from './BaseStandardUnit';

const t = textsOf('screens.course.unit');

type Verdict = 'yes' | 'no' | undefined;

type Slots = {
  /** For each slot the place of its tile in the bank. 0 is a place; an empty slot has none. */
  selectedChoices: (number | undefined)[];
  selectedChoicesState: Verdict[];
};

/** Tiles are moved from a shuffled bank into an ordered row of slots; the last one judges and reports. */
export abstract class SlotChoiceUnitBase<Data, Tile> extends BaseStandardUnit<Data, Slots> {
  /** What belongs into the slots, in their order. */
  protected abstract readonly answers: Tile[];
  /** What lies in the bank. */
  protected abstract readonly choices: Tile[];
  protected abstract isTwoChoicesSame(one: Tile, other: Tile): boolean;
  protected abstract renderTile(tile: Tile, ink: Ink): ReactNode;

  #bank?: Tile[];

  /** In one order for as long as the exercise is open. */
  get randomizedChoices() {
    this.#bank ??= randomizeArray(this.choices);
    return this.#bank;
  }

  /** A slot that no tile is left for would stay empty for ever. */
  protected override get hasTask() {
    return this.answers.length > 0 && this.answers.length <= this.choices.length;
  }

  protected get emptyAnswer(): Slots {
    return { selectedChoices: this.answers.map(() => undefined), selectedChoicesState: [] };
  }

  protected override rightAnswer() {
    return this.place(this.answers);
  }

  protected override restore(stored: unknown) {
    return Array.isArray(stored) ? this.place(stored) : this.emptyAnswer;
  }

  protected override store({ selectedChoices }: Slots) {
    return selectedChoices.map((place) => this.tileAt(place) ?? null);
  }

  protected override scoreOf({ selectedChoices }: Slots) {
    return this.judge(selectedChoices).every((verdict) => verdict === 'yes') ? 1 : 0;
  }

  private tileAt(place: number | undefined) {
    return place === undefined ? undefined : this.randomizedChoices[place];
  }

  private verdictOn(tile: Tile | null | undefined, slot: number): Verdict {
    const expected = this.answers[slot];
    return tile && expected && this.isTwoChoicesSame(tile, expected) ? 'yes' : 'no';
  }

  private judge(selected: Slots['selectedChoices']) {
    return selected.map((place, slot) => this.verdictOn(this.tileAt(place), slot));
  }

  /** Slots with these tiles, each from a place of its own in the bank: two equal tiles are two. */
  private place(tiles: (Tile | null)[]): Slots {
    const taken = new Set<number>();
    const selectedChoices = this.answers.map((_, slot) => {
      const tile = tiles[slot];
      const place = this.randomizedChoices.findIndex(
        (other, i) => tile && !taken.has(i) && this.isTwoChoicesSame(tile, other),
      );
      if (place < 0) return undefined;
      taken.add(place);
      return place;
    });
    return { selectedChoices, selectedChoicesState: tiles.map((tile, slot) => this.verdictOn(tile, slot)) };
  }

  get selectedChoices() {
    return this.currentResult.answer.selectedChoices;
  }

  get selectedChoicesState() {
    return this.currentResult.answer.selectedChoicesState;
  }

  isSelected(place: number) {
    return this.selectedChoices.includes(place);
  }

  /** Puts a tile of the bank into the first empty slot. */
  selectChoice(place: number) {
    const selectedChoices = [...this.userResult.answer.selectedChoices];
    const free = selectedChoices.indexOf(undefined);
    if (free >= 0) selectedChoices[free] = place;
    if (selectedChoices.includes(undefined))
      return this.keep({ answer: { selectedChoices, selectedChoicesState: [] } });
    const selectedChoicesState = this.props.mode === 0 ? this.judge(selectedChoices) : [];
    this.report({ answer: { selectedChoices, selectedChoicesState } });
  }

  removeSelectedChoice(slot: number) {
    const { selectedChoices, selectedChoicesState } = this.userResult.answer;
    this.keep({
      answer: {
        selectedChoices: replaceAt(selectedChoices, slot, undefined),
        selectedChoicesState: this.props.mode === 0 ? [] : selectedChoicesState,
      },
    });
  }

  /** The tile that was moved last, and where it was pressed. */
  #moved?: { place: number; start: Spot };

  private startOf(place: number | undefined) {
    const isMoved = place === this.#moved?.place && !this.props.settings.answerVisible;
    return isMoved ? this.#moved?.start : undefined;
  }

  /** A slot, for exercises that put each into a place of its own. */
  protected renderSlot(
    slot: number,
    { sign = 'corner', ...look }: Pick<TileProps, 'width' | 'height' | 'style' | 'sign'> = {},
  ) {
    const place = this.selectedChoices[slot];
    const tile = this.tileAt(place);
    const verdicts = this.showRightOrWrong ? this.selectedChoicesState : [];
    const isLast = slot === this.answers.length - 1;
    return (
      <Tile
        key={slot}
        accessibilityLabel={tile ? undefined : t('gap')}
        start={this.startOf(place)}
        mark={verdicts[slot]}
        // Each wrong tile has its cross. One tick is enough when there is none.
        sign={verdicts[slot] === 'no' || (isLast && !verdicts.includes('no')) ? sign : 'none'}
        {...look}
        onPress={(event) => {
          if (place !== undefined) this.#moved = { place, start: spotOf(event) };
          this.removeSelectedChoice(slot);
        }}
      >
        {tile && ((ink) => this.renderTile(tile, ink))}
      </Tile>
    );
  }

  /** Of the box that holds the slots: a tile on its way from the bank passes over the others. */
  protected get above() {
    return this.#moved && this.isSelected(this.#moved.place) && styles.above;
  }

  protected renderSlots() {
    return (
      <View style={[UnitStyles.flexRowWrap, this.above]}>
        {this.answers.map((_, slot) => this.renderSlot(slot))}
      </View>
    );
  }

  protected renderBank() {
    const lying = this.isCovered ? 'placed' : 'free';
    return (
      <View style={UnitStyles.flexRowWrap}>
        {this.randomizedChoices.map((tile, place) => {
          const isGone = this.isSelected(place);
          return (
            <Tile
              key={place}
              start={isGone ? undefined : this.startOf(place)}
              state={isGone ? 'gone' : lying}
              onPress={(event) => {
                this.#moved = { place, start: spotOf(event) };
                this.selectChoice(place);
              }}
            >
              {(ink) => this.renderTile(tile, ink)}
            </Tile>
          );
        })}
      </View>
    );
  }

  /** The slots in the middle of the page's upper half, below what is asked, and the bank in the lower one. */
  protected renderHalves(question?: ReactNode) {
    return (
      <>
        <View style={[styles.half, UnitStyles.centerMain, styles.belowTitle, this.above]}>
          {question}
          {this.renderSlots()}
        </View>
        <View style={UnitStyles.dividingLine} />
        <View style={styles.half}>{this.renderBank()}</View>
      </>
    );
  }
}

const styles = StyleSheet.create({
  above: { zIndex: 1 },
  half: { flexGrow: 1 },
  belowTitle: { marginTop: 10 },
});
