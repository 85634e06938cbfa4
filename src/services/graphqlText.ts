/** Helpers that insert text from the remote config into GraphQL queries, safe from injection. */
const NAME = /^[_A-Za-z][_0-9A-Za-z]*$/;
const ENUM = /^ENUM_([_A-Za-z][_0-9A-Za-z]*)$/;

export const isGraphQLName = (text: unknown): text is string => typeof text === 'string' && NAME.test(text);

/** Serializes a value as a GraphQL literal. The string "ENUM_Name" becomes the enum value `Name`. */
function writeValue(value: unknown): string {
  if (typeof value === 'string') return ENUM.exec(value)?.[1] ?? JSON.stringify(value);
  if (Array.isArray(value)) return `[${value.map(writeValue).join(',')}]`;
  if (typeof value === 'object' && value !== null) return `{${writeArguments(value)}}`;
  return JSON.stringify(value) ?? 'null';
}

/** Writes GraphQL arguments: `{ clusterIds: [5], limit: 10 }` gives `clusterIds:[5],limit:10`. */
export const writeArguments = (values: object): string =>
  Object.entries(values)
    .filter(([name, value]) => isGraphQLName(name) && value !== undefined)
    .map(([name, value]) => `${name}:${writeValue(value)}`)
    .join(',');

/** Whether a string is a plain GraphQL selection: only field names and balanced braces. */
export function isSelection(text: string): boolean {
  let depth = 0;
  let isAfterName = false;
  for (const token of text.match(/[_A-Za-z][_0-9A-Za-z]*|[^\s,]/g) ?? []) {
    if (token === '{' && isAfterName) depth += 1;
    else if (token === '}' && isAfterName) depth -= 1;
    else if (!isGraphQLName(token)) return false;
    if (depth < 0) return false;
    isAfterName = token !== '{';
  }
  return depth === 0 && isAfterName;
}
