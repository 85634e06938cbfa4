const FRAGMENT = /^\s*fragment (\w+) on \w+ \{([^]*)\}\s*$/;

/**
 * Replaces each `...Name` with that fragment's fields. Type conditions are only for our type checks and are not sent: a
 * server may name its types differently, and rejects a whole document for one unknown name.
 */
export function inlineFragments(text: string, fragments: readonly string[] = []): string {
  const fields = new Map(
    fragments.map((fragment) => FRAGMENT.exec(fragment)?.slice(1) as [name: string, fields: string]),
  );
  return text.replace(/\.\.\.(\w+)/g, (spread, name: string) => fields.get(name) ?? spread).replace(/\s+/g, ' ');
}
