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

  /** Where each pair of places comes from, row by row; row and column 0 stand for "nothing read yet". */
  private parents = new Uint8Array([ORIGIN]);
  /** The costs of the last row. */
  private costs = [0];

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

  /** Phones interpret this, so the inner loop calls nothing but the costs and keeps those of one row only. */
  process(first: string, second: string): this {
    this._s1 = this.prepare(first);
    this._s2 = this.prepare(second);
    const { matchCost, insertCost, deleteCost } = this;
    const letters = this._s2.split('');
    const width = letters.length + 1;
    const parents = new Uint8Array((this._s1.length + 1) * width);
    const costs = [0];

    const isWhole = this.type === 'whole';
    parents.fill(isWhole ? INSERT : ORIGIN, 0, width);
    parents[0] = ORIGIN;
    letters.forEach((to, j) => {
      costs.push(isWhole ? (costs[j] as number) + insertCost(to, undefined, this._s1[0]) : 0);
    });
    this._s1.split('').forEach((from, i) => {
      const after = this._s1[i + 1];
      const costOfDelete = deleteCost(from);
      let cell = (i + 1) * width;
      let diagonal = costs[0] as number;
      let cost = diagonal + costOfDelete;
      costs[0] = cost;
      parents[cell] = DELETE;
      for (let j = 1; j < width; j++) {
        const to = letters[j - 1] as string;
        const above = costs[j] as number;
        const insert = cost + insertCost(to, from, after);
        const remove = above + costOfDelete;
        // When ways cost the same, a pair of letters goes before an insertion, and that before a deletion.
        let parent = DIAGONAL;
        cost = diagonal + matchCost(from, to, i + 1, j);
        if (insert < cost) {
          cost = insert;
          parent = INSERT;
        }
        if (remove < cost) {
          cost = remove;
          parent = DELETE;
        }
        costs[j] = cost;
        parents[++cell] = parent;
        diagonal = above;
      }
    });
    this.parents = parents;
    this.costs = costs;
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
    return this.costs[this.goalColumn()] as number;
  }

  private prepare(text: string) {
    const cut = text.slice(0, this.MAX_LEN);
    return this.caseSensitive ? cut : cut.toLowerCase();
  }

  private goalColumn() {
    return this.type === 'whole' ? this._s2.length : this.costs.indexOf(Math.min(...this.costs));
  }

  private parent(i: number, j: number) {
    return this.parents[i * (this._s2.length + 1) + j];
  }
}
