const FRAGMENT = /^\s*fragment (\w+) on \w+ \{([^]*)\}\s*$/;

/**
 * Replaces each fragment spread (`...Name`) with that fragment's fields. The fragment's `on Type` is not sent: a server
 * may name its types differently, and rejects a whole GraphQL document for one unknown name.
 */
export function inlineFragments(text: string, fragments: readonly string[] = []): string {
  const fields = new Map(
    fragments.map((fragment) => FRAGMENT.exec(fragment)?.slice(1) as [name: string, fields: string]),
  );
  return text.replace(/\.\.\.(\w+)/g, (spread, name: string) => fields.get(name) ?? spread).replace(/\s+/g, ' ');
}
