const SYMBOLS = ['', 'k', 'M', 'G', 'T', 'P', 'E'];

/** A count in little room: "999", then "1k" up to one below 2000. It is cut, never rounded up. */
export function getVoteNumber(count: number): string {
  const power = Math.max(
    0,
    SYMBOLS.findLastIndex((_symbol, index) => count >= 1000 ** index),
  );
  return `${Math.trunc(count / 1000 ** power)}${SYMBOLS[power]}`;
}
