import { createHash, createHmac, timingSafeEqual } from 'node:crypto';
import { GraphQLError } from 'graphql';

/**
 * Scores are signed by the player's app: their values in the order in which they travel, with the identity token of the very
 * request, under a key that ends with the player's id. The message must not be one at which the app signs its user out.
 */
export function checkSignature(values: Record<string, unknown>, hash: string, idToken: string, key: string) {
  const fields = Object.entries(values).filter(([, value]) => value !== undefined);
  const text = `${fields.map(([name, value]) => `${name}=${value}`).join('&')}&token=${idToken}`;
  const expected = createHmac('sha512', key).update(createHash('sha256').update(text).digest()).digest();
  const given = Buffer.from(hash, 'hex');
  if (given.length !== expected.length || !timingSafeEqual(given, expected))
    throw new GraphQLError('This score does not come from its player');
}
