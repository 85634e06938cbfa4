/** The placeholder for the answer in a sentence. */
const BLANK = '[#]';

/** A sentence around its blank; one without a blank ends with it. */
export function cutSentence(text = ''): readonly [before: string, after: string] {
  const [before = '', after] = text.split(BLANK);
  return after === undefined ? [`${before.trimEnd()} `, ''] : [before, after];
}
