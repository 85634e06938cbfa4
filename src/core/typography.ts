/** Makes the spaces before French punctuation ("Bonjour !") and inside French quotation marks non-breaking. */
export const bindPunctuation = (text: string): string =>
  text.replaceAll(/ (?=[?!:;»])/g, '\u00a0').replaceAll('« ', '«\u00a0');

/**
 * Like `bindPunctuation`, and also prevents a line break inside "e-mail" and between a French verb and its subject. A
 * text without spaces, such as a URL, is left unchanged.
 */
export const preventBadBreaks = (text: string): string =>
  text.includes(' ')
    ? bindPunctuation(text).replaceAll(
        /-(?=(?:t-)?(?:ils?|elles?|on|nous|vous|je|tu|ce)\b)|(?<=-t)-|(?<=\b[eE])-(?=mail)/g,
        '\u2011',
      )
    : text;
