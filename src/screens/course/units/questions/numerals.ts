const DIGITS = '零一二三四五六七八九';
const PLACES = ['', '十', '百', '千'];

/** Up to four digits. A row of zeros is read as one, and not at all at the end. */
function readSection(digits: string) {
  return [...digits]
    .map((digit, i) => {
      if (digit !== '0') return `${DIGITS[Number(digit)]}${PLACES[digits.length - 1 - i]}`;
      return Number(digits[i + 1]) > 0 ? DIGITS[0] : '';
    })
    .join('');
}

/** A number as it is written out: 15 is 一十五, and what has no unit of its own is counted in 万, such as 三万万. */
export function toChinesNum(number: number | string): string {
  const value = Number(/\d+/.exec(String(number))?.[0] ?? 0);
  if (value === 0) return '零';
  if (value < 10000) return readSection(String(value));
  return `${toChinesNum(Math.floor(value / 10000))}万${readSection(String(value % 10000).padStart(4, '0'))}`;
}
