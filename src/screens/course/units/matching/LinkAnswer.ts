/** The places that a line joins, in a column and in the one beside it. */
export type Pair = [left: number, right: number];

/** Drawn and right (1), drawn though it is wrong (-1), or still to be drawn (0). */
export type Link = { pair: Pair; kind: 1 | -1 | 0 };

const isSame = ([left, right]: Pair, other: Pair) => left === other[0] && right === other[1];

/**
 * The lines between two columns. The values of both in the order of their rows say what belongs together, those on show
 * what stands where. Equal values may change places, but each takes one line only.
 */
export class LinkAnswer {
  answer: Pair[] = [];
  lines: Link[] = [];

  constructor(
    protected readonly left: string[],
    protected readonly right: string[],
    protected readonly shownLeft: string[],
    protected readonly shownRight: string[],
    drawn: Pair[] = [],
  ) {
    this.updateAnswer(drawn);
  }

  updateAnswer(drawn: Pair[]) {
    this.answer = drawn;
    this.lines = drawn.map((pair) => ({ pair, kind: this.belongs(pair) ? 1 : -1 }));
    for (const pair of this.findMissing()) this.lines.push({ pair, kind: 0 });
  }

  canLink(left: number, right: number) {
    const [usedLeft, usedRight] = this.findUsed();
    return this.belongs([left, right]) && !usedLeft.has(left) && !usedRight.has(right);
  }

  /** Whether a line that may be drawn is left. */
  get isOpen() {
    return this.shownLeft.some((_, left) => this.shownRight.some((_, right) => this.canLink(left, right)));
  }

  isJoined(pair: Pair) {
    return this.answer.some((other) => isSame(other, pair));
  }

  protected belongs([left, right]: Pair) {
    return this.left.some(
      (value, row) => value === this.shownLeft[left] && this.right[row] === this.shownRight[right],
    );
  }

  /** The places that have their right line. */
  protected findUsed() {
    const right = this.lines.filter(({ kind }) => kind === 1);
    return [new Set(right.map(({ pair }) => pair[0])), new Set(right.map(({ pair }) => pair[1]))] as const;
  }

  /** Each place in turn takes the first partner that is free. Some may then be left alone. */
  protected findMissing(): Pair[] {
    const [usedLeft, usedRight] = this.findUsed();
    return this.shownLeft.flatMap((_, left) => {
      if (usedLeft.has(left)) return [];
      const right = this.shownRight.findIndex(
        (_, place) => !usedRight.has(place) && this.belongs([left, place]),
      );
      if (right < 0) return [];
      usedRight.add(right);
      return [[left, right]];
    });
  }
}

/** Every row has a line of its own, however its values are shown. */
export class RowLinkAnswer extends LinkAnswer {
  protected override findMissing() {
    const [usedLeft, usedRight] = this.findUsed();
    const drawn = this.lines.map(({ pair }) => pair);
    return this.left.flatMap((value, row): Pair[] => {
      const done = drawn.findIndex(
        ([left, right]) => value === this.shownLeft[left] && this.right[row] === this.shownRight[right],
      );
      if (done >= 0) {
        drawn.splice(done, 1);
        return [];
      }
      const left = this.shownLeft.findIndex((shown, place) => shown === value && !usedLeft.has(place));
      const right = this.shownRight.findIndex(
        (shown, place) => shown === this.right[row] && !usedRight.has(place),
      );
      if (left < 0 || right < 0) return [];
      usedLeft.add(left);
      usedRight.add(right);
      return [[left, right]];
    });
  }
}

/** Each value stands there once, and has a line to every partner. */
export class PhraseLinkAnswer extends LinkAnswer {
  override canLink(left: number, right: number) {
    return this.belongs([left, right]) && !this.isJoined([left, right]);
  }

  protected override findMissing() {
    return this.shownLeft.flatMap((_, left) =>
      this.shownRight.flatMap((_, right): Pair[] => (this.canLink(left, right) ? [[left, right]] : [])),
    );
  }
}
