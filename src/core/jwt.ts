import { parseJson } from './parseJson';

/** The claims of a JSON web token, read without checking its signature; nothing for a text that is no token. */
export function decodeJwt(token: string): Record<string, unknown> | undefined {
  const payload = token.split('.')[1];
  if (!payload) return undefined;
  try {
    const bytes = Uint8Array.from(atob(payload.replace(/-/g, '+').replace(/_/g, '/')), (character) =>
      character.charCodeAt(0),
    );
    return parseJson<Record<string, unknown> | undefined>(new TextDecoder().decode(bytes), undefined);
  } catch {
    return undefined;
  }
}
