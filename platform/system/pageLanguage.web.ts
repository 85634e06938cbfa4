/** Tells screen readers in which language the page is written, so that they pronounce it right. */
export function setPageLanguage(language: string) {
  document.documentElement.lang = language;
}
