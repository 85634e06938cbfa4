import type { AppConfig } from './appConfig';

/** One value of the remote configuration as it comes: a text, and the name of its type. */
export type ConfigEntry = { config: string; value: string | null; type: string | null };

function toValue({ config, value, type }: ConfigEntry): unknown {
  const text = value ?? '';
  if (config === 'chatMicroApps') return (JSON.parse(text) as readonly { name: string }[]).map(({ name }) => name);
  if (type === 'int') {
    const number = Number.parseInt(text, 10);
    if (Number.isNaN(number)) throw new Error(`"${text}" is no number`);
    return number;
  }
  if (type === 'boolean') return text === 'true';
  return type === 'json' ? JSON.parse(text) : text;
}

/** Reads the entries one by one: a value that does not parse is left out and takes no other one with it. */
export function toAppConfig(entries: readonly ConfigEntry[]): AppConfig {
  const config: Record<string, unknown> = { chatMicroApps: [] };
  for (const entry of entries) {
    try {
      config[entry.config] = toValue(entry);
    } catch (error) {
      console.warn(`Error getting AppConfig ${entry.config}:`, error);
    }
  }
  return config;
}
