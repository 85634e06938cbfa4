import type { LinkQuery } from '@/features/auth/data/browserAuth';
import { LINK_SCHEME } from '@/src/core/constants';

/** The keys and values of a link, undecoded; a key without a value is true. Nothing for a link without any key. */
export function parseQueryString(link: string | null | undefined): LinkQuery | undefined {
  const pairs = [...(link ?? '').matchAll(/([^?=&]+)(=([^&]*))?/g)].map(
    ([, key, hasValue, value]) => [key!, hasValue ? value! : true] as const,
  );
  return pairs.length > 0 ? Object.fromEntries(pairs) : undefined;
}

/** What a link of the partner edition signs in with; nothing for any other link. */
export function partnerLogin(link: string): LinkQuery | undefined {
  const query = parseQueryString(link);
  const isPartnerLink = query && Object.hasOwn(query, LINK_SCHEME) && Object.hasOwn(query, 'userId') && query.userId;
  return isPartnerLink ? query : undefined;
}
