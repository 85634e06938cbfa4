/** The id of English, the source language of every lesson. */
const ENGLISH_LANG_ID = 2;

type Version = { lang: string; langId: number };

/** Picks a lesson's translation: in `lang` if given, otherwise in the user's language. Falls back to English. */
export function chooseVersion<V extends Version>(
  versions: readonly V[],
  lang: string | null | undefined,
  ownLangId: unknown,
): V | undefined {
  const wanted = lang
    ? versions.find((version) => version.lang === lang)
    : versions.find(({ langId }) => String(langId) === String(ownLangId));
  return wanted ?? versions.find(({ langId }) => langId === ENGLISH_LANG_ID) ?? versions[0];
}
