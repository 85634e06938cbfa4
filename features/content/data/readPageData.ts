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

/** Parses a page of a lesson or article (insight). Drops nulls, so that templates need not check for them. */
export function readPageData(text: unknown): { template: string; data: unknown } {
  const parsed = parseJson<unknown>(text, {});
  const { template, data } = isRecord(parsed) ? parsed : {};
  return {
    // Without a valid name, return "": the player then shows an error page.
    template: typeof template === 'string' ? template : '',
    data: (template === WEB_GAME ? data : withoutNulls(data)) ?? {},
  };
}
