/** Tells screen readers in which language a page is written. On phones they know it from the system. */
export function setPageLanguage(_language: string) {}
