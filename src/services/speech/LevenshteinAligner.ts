import type { AlignmentNode } from './types';

type MatchCost = (from: string, to: string, row: number, column: number) => number;
type MatchTest = (from: string, to: string, row: number, column: number) => 'M' | 'S';
/** Also gets the characters of the first text before and after the place where the letter comes in. */
type InsertCost = (letter: string, before?: string, after?: string) => number;
type DeleteCost = (letter: string) => number;

type AlignmentType = 'whole' | 'substring';

type Settings = {
  caseSensitive: boolean;
  /** "substring" looks for the stretch of the second text that fits the first one best. */
  type: AlignmentType;
  /** Only so many characters of each text are looked at. */
  MAX_LEN: number | undefined;
  /** A number stands for the cost of two letters that differ. */
  matchCost: MatchCost | number;
  insertCost: InsertCost | number;
  deleteCost: DeleteCost | number;
  _matchType: MatchTest;
};

/** The cell that a cell's cheapest way comes from. */
const DIAGONAL = 0;
const INSERT = 1;
const DELETE = 2;
const ORIGIN = 3;

const unequal =
  (cost: number): MatchCost =>
  (from, to) =>
    from === to ? 0 : cost;

/** Finds the cheapest way to turn one text into another, character by character. */
export class LevenshteinAligner {
  caseSensitive: boolean;
  type: AlignmentType;
  MAX_LEN: number | undefined;
  matchCost = unequal(1);
  insertCost: InsertCost = () => 1;
  deleteCost: DeleteCost = () => 1;
  _matchType: MatchTest = (from, to) => (from === to ? 'M' : 'S');
  _s1 = '';
  _s2 = '';

  /** One cell for each pair of places, row by row; row and column 0 stand for "nothing read yet". */
  private costs = new Float64Array(1);
  private parents = new Uint8Array([ORIGIN]);
  private width = 1;

  constructor(options?: Partial<Pick<Settings, 'caseSensitive' | 'type'>> | null) {
    this.caseSensitive = options?.caseSensitive ?? false;
    this.type = options?.type === 'substring' ? 'substring' : 'whole';
  }

  set<Key extends keyof Settings>(key: Key, value: Settings[Key]): this {
    const constant = typeof value === 'number' && key !== 'MAX_LEN';
    const stored = !constant ? value : key === 'matchCost' ? unequal(value) : () => value;
    Object.assign(this, { [key]: stored });
    if (this.type !== 'substring') this.type = 'whole';
    return this;
  }

  process(first: string, second: string): this {
    this._s1 = this.prepare(first);
    this._s2 = this.prepare(second);
    this.width = this._s2.length + 1;
    const size = (this._s1.length + 1) * this.width;
    if (size > this.costs.length) {
      this.costs = new Float64Array(size);
      this.parents = new Uint8Array(size);
    }

    this.put(0, 0, 0, ORIGIN);
    for (let j = 1; j <= this._s2.length; j++) {
      if (this.type === 'substring') this.put(0, j, 0, ORIGIN);
      else this.put(0, j, this.cost(0, j - 1) + this.costOfInsert(0, j), INSERT);
    }
    for (let i = 1; i <= this._s1.length; i++) {
      const from = this._s1.charAt(i - 1);
      const costOfDelete = this.deleteCost(from);
      this.put(i, 0, this.cost(i - 1, 0) + costOfDelete, DELETE);
      for (let j = 1; j <= this._s2.length; j++) {
        // When ways cost the same, a pair of letters goes before an insertion, and that before a deletion.
        let cost = this.cost(i - 1, j - 1) + this.matchCost(from, this._s2.charAt(j - 1), i, j);
        let parent = DIAGONAL;
        const insert = this.cost(i, j - 1) + this.costOfInsert(i, j);
        if (insert < cost) {
          cost = insert;
          parent = INSERT;
        }
        const remove = this.cost(i - 1, j) + costOfDelete;
        if (remove < cost) {
          cost = remove;
          parent = DELETE;
        }
        this.put(i, j, cost, parent);
      }
    }
    return this;
  }

  /** The steps of the cheapest way, from the beginning of the texts. */
  reconstructPath(): AlignmentNode[] {
    const path: AlignmentNode[] = [];
    let i = this._s1.length;
    let j = this.goalColumn();
    for (let parent = this.parent(i, j); parent !== ORIGIN; parent = this.parent(i, j)) {
      if (parent !== INSERT) i--;
      if (parent !== DELETE) j--;
      const from = this._s1.charAt(i);
      const to = this._s2.charAt(j);
      if (parent === INSERT) path.push({ i, j, op: 'I', letter: to });
      else if (parent === DELETE) path.push({ i, op: 'D', letter: from });
      else if (this._matchType(from, to, i + 1, j + 1) === 'M')
        path.push({ i, j, op: 'M', letter: to, from, to });
      else path.push({ i, j, op: 'S', from, to });
    }
    return path.reverse();
  }

  recursePath(visit?: (step: AlignmentNode) => void) {
    if (visit) this.reconstructPath().forEach(visit);
  }

  totalCost(): number {
    const sum = (text: string, cost: (letter: string) => number) =>
      text.split('').reduce((total, letter) => total + cost(letter), 0);
    if (!this._s1) return sum(this._s2, (letter) => this.insertCost(letter));
    if (!this._s2) return sum(this._s1, this.deleteCost);
    return this.cost(this._s1.length, this.goalColumn());
  }

  private prepare(text: string) {
    const cut = text.slice(0, this.MAX_LEN);
    return this.caseSensitive ? cut : cut.toLowerCase();
  }

  private goalColumn() {
    if (this.type === 'whole') return this._s2.length;
    const last = this._s1.length * this.width;
    const row = this.costs.subarray(last, last + this.width);
    return row.indexOf(Math.min(...row));
  }

  private costOfInsert(i: number, j: number) {
    return this.insertCost(this._s2.charAt(j - 1), this._s1[i - 1], this._s1[i]);
  }

  private put(i: number, j: number, cost: number, parent: number) {
    this.costs[i * this.width + j] = cost;
    this.parents[i * this.width + j] = parent;
  }

  private cost(i: number, j: number) {
    return this.costs[i * this.width + j] as number;
  }

  private parent(i: number, j: number) {
    return this.parents[i * this.width + j] as number;
  }
}
