/** Makes the spaces before French punctuation ("Bonjour !") and inside French quotation marks non-breaking. */
export const bindPunctuation = (text: string): string =>
  text.replaceAll(/ (?=[?!:;»])/g, '\u00a0').replaceAll('« ', '«\u00a0');

/** Prevents line breaks before French punctuation and in "avez-vous" or "e-mail". Skips texts without spaces (URLs). */
export const preventBadBreaks = (text: string): string =>
  text.includes(' ')
    ? bindPunctuation(text).replaceAll(
        /-(?=(?:t-)?(?:ils?|elles?|on|nous|vous|je|tu|ce)\b)|(?<=-t)-|(?<=\b[eE])-(?=mail)/g,
        '\u2011',
      )
    : text;
