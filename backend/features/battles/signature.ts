import { createHash, createHmac, timingSafeEqual } from 'node:crypto';
import { GraphQLError } from 'graphql';

/**
 * Verifies the HMAC with which the app signs a score. It covers the values in the order they are sent plus the
 * request's ID token, and its key ends with the player's id. The error message must not be one of the authentication
 * errors, or the app would sign the user out.
 */
export function checkSignature(values: Record<string, unknown>, hash: string, idToken: string, key: string) {
  const fields = Object.entries(values).filter(([, value]) => value !== undefined);
  const text = `${fields.map(([name, value]) => `${name}=${value}`).join('&')}&token=${idToken}`;
  const expected = createHmac('sha512', key).update(createHash('sha256').update(text).digest()).digest();
  const given = Buffer.from(hash, 'hex');
  if (given.length !== expected.length || !timingSafeEqual(given, expected))
    throw new GraphQLError('This score does not come from its player');
}
