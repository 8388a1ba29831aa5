/** A copy in random order, every order being equally likely. */
export function randomizeArray<Member>(list: readonly Member[]): Member[] {
  const rest = [...list];
  return list.flatMap(() => rest.splice(Math.floor(Math.random() * rest.length), 1));
}

/** 0 to length - 1 */
export function createArrayWithNumbers(length: number): number[] {
  return Array.from({ length }, (_, index) => index);
}

/** As many empty lists, each its own. */
export function createTwoDimensionArray<Member>(length: number): Member[][] {
  return Array.from({ length }, () => []);
}

/** A copy with another member in one place. */
export function replaceAt<Member>(list: readonly Member[], place: number, member: Member): Member[] {
  return list.map((old, index) => (index === place ? member : old));
}
