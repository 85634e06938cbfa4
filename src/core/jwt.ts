import { parseJson } from './parseJson';

/** Decodes a JWT's claims without verifying its signature. Returns undefined for a malformed token. */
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
