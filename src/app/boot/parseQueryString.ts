import type { LinkQuery } from '@/features/auth/data/browserAuth';
import { LINK_SCHEME } from '@/src/core/constants';

/** Parses a link's keys and values without decoding them. A key without a value is true. Undefined if it has no key. */
export function parseQueryString(link: string | null | undefined): LinkQuery | undefined {
  const pairs = [...(link ?? '').matchAll(/([^?=&]+)(=([^&]*))?/g)].map(
    ([, key, hasValue, value]) => [key!, hasValue ? value! : true] as const,
  );
  return pairs.length > 0 ? Object.fromEntries(pairs) : undefined;
}

/** Returns the sign-in parameters of a partner edition link, or undefined for any other link. */
export function partnerLogin(link: string): LinkQuery | undefined {
  const query = parseQueryString(link);
  const isPartnerLink = query && Object.hasOwn(query, LINK_SCHEME) && Object.hasOwn(query, 'userId') && query.userId;
  return isPartnerLink ? query : undefined;
}
