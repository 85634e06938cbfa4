import { createHash, createHmac, timingSafeEqual } from 'node:crypto';
import { GraphQLError } from 'graphql';

/** Throws if a score's signature is wrong. The error must not read like a sign-in error, or the app signs out. */
export function checkSignature(values: Record<string, unknown>, hash: string, idToken: string, key: string) {
  const fields = Object.entries(values).filter(([, value]) => value !== undefined);
  const text = `${fields.map(([name, value]) => `${name}=${value}`).join('&')}&token=${idToken}`;
  const expected = createHmac('sha512', key).update(createHash('sha256').update(text).digest()).digest();
  const given = Buffer.from(hash, 'hex');
  if (given.length !== expected.length || !timingSafeEqual(given, expected))
    throw new GraphQLError('This score does not come from its player');
}
