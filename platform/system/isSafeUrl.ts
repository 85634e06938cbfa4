/** Ignores spaces and control characters, as browsers do: even " java\nscript:…" runs a script. */
const schemeOf = (url: string) => /^[a-z][a-z\d+.-]*(?=:)/i.exec(url.replace(/[\p{Cc} ]/gu, ''))?.[0].toLowerCase();

const UNSAFE_SCHEMES = new Set<string | undefined>(['javascript', 'vbscript', 'data', 'blob', 'file']);

/** False for a URL that could run a script inside the app or show local data. */
export const isSafeUrl = (url: string) => !UNSAFE_SCHEMES.has(schemeOf(url));

export function assertSafeUrl(url: string) {
  if (!isSafeUrl(url)) throw new Error(`"${schemeOf(url)}:" URLs are not opened`);
}
