import { signText } from '@/platform/system/signature';
import { AppConstants } from '@/src/core/constants';

/** The values in their order: the back end writes the same text from what arrives. */
const toText = (record: object) =>
  Object.entries(record)
    .map(([name, value]) => `${name}=${String(value)}`)
    .join('&');

/** A score counts only with the signature of its player, made with the identity token of the very call that carries it. */
export const signScore = (record: object, idToken: string, userId: string): Promise<string> =>
  signText(`${toText(record)}&token=${idToken}`, AppConstants.HASH_SECRET + userId);
