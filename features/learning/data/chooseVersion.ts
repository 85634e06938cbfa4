/** The language in which every lesson is written first. */
const FIRST_LANGUAGE = 2;

type Version = { lang: string; langId: number };

/** The language that was asked for, or else the user's own; where there is none of it, the first that was written. */
export function chooseVersion<V extends Version>(
  versions: readonly V[],
  lang: string | null | undefined,
  ownLangId: unknown,
): V | undefined {
  const wanted = lang
    ? versions.find((version) => version.lang === lang)
    : versions.find(({ langId }) => String(langId) === String(ownLangId));
  return wanted ?? versions.find(({ langId }) => langId === FIRST_LANGUAGE) ?? versions[0];
}
