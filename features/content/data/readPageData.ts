import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';

/** The template of hosted games. Nulls are not stripped from its page data, which is passed to the game unchanged. */
const WEB_GAME = 'WebviewGameTemplate';

function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.filter((entry) => entry !== null).map(withoutNulls);
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).flatMap(([key, field]) => (field === null ? [] : [[key, withoutNulls(field)]])),
  );
}

/**
 * Parses the JSON text of a lesson or insight page. Nulls are dropped, so that templates need not check for them.
 * Invalid JSON gives the template name "", for which the player shows an error page.
 */
export function readPageData(text: unknown): { template: string; data: unknown } {
  const parsed = parseJson<unknown>(text, {});
  const { template, data } = isRecord(parsed) ? parsed : {};
  return {
    template: typeof template === 'string' ? template : '',
    data: (template === WEB_GAME ? data : withoutNulls(data)) ?? {},
  };
}
