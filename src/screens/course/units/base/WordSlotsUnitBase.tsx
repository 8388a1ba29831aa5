import type { WordData } from '#/common/sentence/types';
import { isTwoWordsSame } from '#/common/utils/words';
import { WordView } from '#/components/chinese/WordView';
import { texts } from '../colors';
import type { Ink } from '../shared/Piece';
import { isSeen } from '../shared/textOf';
import { SlotChoiceUnitBase } from './SlotChoiceUnitBase';

/** The words of a sentence, put in order. */
export abstract class WordSlotsUnitBase<Data> extends SlotChoiceUnitBase<Data, WordData> {
  /** Whether the words have their pinyin. */
  protected get hasPinyin() {
    return true;
  }

  /** Earlier answers also hold the tiles that nobody saw. */
  protected override restore(stored: unknown) {
    return super.restore(Array.isArray(stored) ? stored.filter((word) => !word || isSeen(word)) : stored);
  }

  protected isTwoChoicesSame(one: WordData, other: WordData) {
    return isTwoWordsSame(one, other);
  }

  protected renderTile(word: WordData, ink: Ink) {
    return (
      <WordView
        data={word}
        pinyinVisible={this.hasPinyin}
        style={{ ...texts.tile, marginVertical: 0, ...ink }}
      />
    );
  }
}
