import type { AppConfig } from './appConfig';

/** One remote config entry as the back end sends it: a string value and the name of its type. */
export type ConfigEntry = { config: string; value: string | null; type: string | null };

/** Checks the items of these lists in the remote config, because a malformed list would crash start-up. */
const LISTS = new Map<string, (item: unknown) => boolean>([
  ['supportedLanguages', (item) => typeof item === 'string'],
  ['userFields', (item) => typeof (item as { value?: unknown } | null)?.value === 'string'],
]);

function toValue({ config, value, type }: ConfigEntry): unknown {
  const text = value ?? '';
  if (config === 'chatMicroApps') return (JSON.parse(text) as readonly { name: string }[]).map(({ name }) => name);
  if (type === 'int') {
    const number = Number.parseInt(text, 10);
    if (Number.isNaN(number)) throw new Error(`"${text}" is not a number`);
    return number;
  }
  if (type === 'boolean') return text === 'true';
  const read: unknown = type === 'json' ? JSON.parse(text) : text;
  const isItem = LISTS.get(config);
  if (isItem && !(Array.isArray(read) && read.length > 0 && read.every(isItem)))
    throw new Error(`"${text}" is not a valid list`);
  return read;
}

/** Parses the remote config. An invalid entry keeps its value from the previous config (`known`). */
export function toAppConfig(entries: readonly ConfigEntry[], known: AppConfig = {}): AppConfig {
  const config: Record<string, unknown> = { chatMicroApps: [], userFields: [] };
  for (const entry of entries) {
    try {
      config[entry.config] = toValue(entry);
    } catch (error) {
      if (Object.hasOwn(known, entry.config)) config[entry.config] = known[entry.config];
      console.warn(`Error getting AppConfig ${entry.config}:`, error);
    }
  }
  return config;
}
