import type { LinkQuery } from '@/features/auth/data/browserAuth';
import { LINK_SCHEME } from '@/src/core/constants';

/** Parses a link's query parameters without URL-decoding them. A parameter without a value becomes `true`. */
export function parseQueryString(link: string | null | undefined): LinkQuery | undefined {
  const pairs = [...(link ?? '').matchAll(/([^?=&]+)(=([^&]*))?/g)].map(
    ([, key, hasValue, value]) => [key!, hasValue ? value! : true] as const,
  );
  return pairs.length > 0 ? Object.fromEntries(pairs) : undefined;
}

/** The sign-in parameters of a deep link from the partner company's web site. Undefined for any other link. */
export function partnerLogin(link: string): LinkQuery | undefined {
  const query = parseQueryString(link);
  const isPartnerLink = query && Object.hasOwn(query, LINK_SCHEME) && Object.hasOwn(query, 'userId') && query.userId;
  return isPartnerLink ? query : undefined;
}
