const SYMBOLS = ['', 'k', 'M', 'G', 'T', 'P', 'E'];

/** Abbreviates a count, always rounding down: 999 is "999", and 1000 to 1999 are "1k". */
export function getVoteNumber(count: number): string {
  const power = Math.max(
    0,
    SYMBOLS.findLastIndex((_symbol, index) => count >= 1000 ** index),
  );
  return `${Math.trunc(count / 1000 ** power)}${SYMBOLS[power]}`;
}
