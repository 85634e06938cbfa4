import { signText } from '@/platform/system/signature';
import { AppConstants } from '@/src/core/constants';

/**
 * Turns a score's fields into the text to sign, "name=value&…" in the object's key order. The server builds the same
 * text to verify the signature.
 */
const toText = (record: object) =>
  Object.entries(record)
    .map(([name, value]) => `${name}=${String(value)}`)
    .join('&');

/**
 * Computes the signature that is sent with a score. `idToken` must be the token that authenticates that same request,
 * or the server rejects the score.
 */
export const signScore = (record: object, idToken: string, userId: string): Promise<string> =>
  signText(`${toText(record)}&token=${idToken}`, AppConstants.HASH_SECRET + userId);
