import { signText } from '@/platform/system/signature';
import { AppConstants } from '@/src/core/constants';

/** Serialises the record in key order. The server builds the same string to verify the signature. */
const toText = (record: object) =>
  Object.entries(record)
    .map(([name, value]) => `${name}=${String(value)}`)
    .join('&');

/** Signs a score. The server accepts it only if it is signed with the ID token of the same request that carries it. */
export const signScore = (record: object, idToken: string, userId: string): Promise<string> =>
  signText(`${toText(record)}&token=${idToken}`, AppConstants.HASH_SECRET + userId);
