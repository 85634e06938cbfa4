/** A `JSON.parse` reviver that replaces lone surrogates in strings. `encodeURI` would throw on them. */
export const toWellFormed = (_key: string, value: unknown): unknown =>
  typeof value === 'string' ? value.replace(/\p{Cs}/gu, '\uFFFD') : value;

/** Parses untrusted JSON. Returns `fallback` for invalid JSON, null or a non-string. */
export function parseJson<T>(text: unknown, fallback: T): T {
  if (typeof text !== 'string') return fallback;
  // Only an escape can hold a lone surrogate. A reviver is slow, so most JSON is parsed without it.
  const hasSurrogates = text.includes('\\ud') || text.includes('\\uD');
  try {
    return (JSON.parse(text, hasSurrogates ? toWellFormed : undefined) as T | null) ?? fallback;
  } catch {
    return fallback;
  }
}
