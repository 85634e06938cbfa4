/** Sets the document's language, so that screen readers pronounce the text correctly. */
export function setPageLanguage(language: string) {
  document.documentElement.lang = language;
}
