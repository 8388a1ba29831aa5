import { createArrayWithNumbers, randomizeArray } from '#/common/utils/lists';

const TRIES = 10;

const exchange = (parts: string[], at: number) => [
  ...parts.slice(0, at),
  ...parts.slice(at, at + 2).reverse(),
  ...parts.slice(at + 2),
];

/** The parts of a sentence in an order that doesn't read like the sentence, if there is one. */
export function shuffleParts(parts: string[]): string[] {
  const orders = [
    ...createArrayWithNumbers(TRIES).map(() => randomizeArray(parts)),
    ...parts.map((_, at) => exchange(parts, at)),
  ];
  return orders.find((order) => order.join('') !== parts.join('')) ?? parts;
}
