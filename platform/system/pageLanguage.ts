/** No-op on native, where screen readers take the language from the system. */
export function setPageLanguage(_language: string) {}
