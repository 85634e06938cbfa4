import type { EnvConfig } from '@/src/core/environment';

type Name = keyof EnvConfig;

/** Settings without which the app does not start. */
export const REQUIRED: readonly Name[] = [
  'ENV',
  'GRAPH',
  'GRAPH_WS',
  'AUTH0_DOMAIN',
  'AUTH0_CLIENT_ID',
  'AUTH0_REALM',
  'ONE_SIGNAL_APP_ID',
  'IMAGE_OPTI_USE_FOR',
  'IMAGE_OPTI_URL',
  'IMAGE_EDITOR_URL',
  'BATTLE_URL',
  'STATIC_ASSETS',
];

/** Each of these settings is needed by only one feature, e.g. GIFs. A missing setting only logs a warning. */
export const EXPECTED: readonly Name[] = [
  'APP_INSIGHT_KEY',
  'HASH_SECRET',
  'ARTICLE_EDITOR_URL',
  'GIPHY_URL',
  'GIPHY_KEY',
];

/** A message that names the missing settings, or undefined if none is missing. */
export function missingSettings(environment: Partial<EnvConfig>, names: readonly Name[]): string | undefined {
  const missing = names.filter((name) => !environment[name]);
  return missing.length > 0 ? `Missing settings: ${missing.join(', ')}` : undefined;
}
