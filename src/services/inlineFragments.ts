const FRAGMENT = /^\s*fragment (\w+) on \w+ \{([^]*)\}\s*$/;

/** Replaces each `...Name` by the fragment's fields, because a server may not know the fragment's type name. */
export function inlineFragments(text: string, fragments: readonly string[] = []): string {
  const fields = new Map(
    fragments.map((fragment) => FRAGMENT.exec(fragment)?.slice(1) as [name: string, fields: string]),
  );
  return text.replace(/\.\.\.(\w+)/g, (spread, name: string) => fields.get(name) ?? spread).replace(/\s+/g, ' ');
}
