import { curveLinear, curveNatural, line, symbol, symbolStar } from 'd3-shape';

export type Place = { x: number; y: number };

/** The path of a line through all places: straight from each to the next, or in one curve. */
export const drawLine = (places: readonly Place[], isCurved = false): string =>
  line<Place>(
    ({ x }) => x,
    ({ y }) => y,
  ).curve(isCurved ? curveNatural : curveLinear)(places) ?? '';

/** The path of a star around the place 0, 0, of as many square points. */
export const drawStar = (area: number): string => symbol(symbolStar, area)() ?? '';
