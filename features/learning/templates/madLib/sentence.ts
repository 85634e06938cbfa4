/** The placeholder for the answer in a sentence. */
const BLANK = '[#]';

/** Splits a sentence at its blank. If it has none, the blank goes at the end. */
export function splitSentence(text = ''): readonly [before: string, after: string] {
  const [before = '', after] = text.split(BLANK);
  return after === undefined ? [`${before.trimEnd()} `, ''] : [before, after];
}
