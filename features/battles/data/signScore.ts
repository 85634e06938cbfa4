import { signText } from '@/platform/system/signature';
import { AppConstants } from '@/src/core/constants';

/** The text to sign: "name=value&…", in the object's key order. The server must build the same text. */
const toText = (record: object) =>
  Object.entries(record)
    .map(([name, value]) => `${name}=${String(value)}`)
    .join('&');

/** Signs a score. `idToken` must be the token that authenticates the request, or the server rejects the score. */
export const signScore = (record: object, idToken: string, userId: string): Promise<string> =>
  signText(`${toText(record)}&token=${idToken}`, AppConstants.HASH_SECRET + userId);
