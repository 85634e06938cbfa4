import type { CreateFeature } from '../backend.ts';
import { LANGUAGES } from '../localize.ts';
import { NEWCOMER } from '../world/colleagues.ts';
import { DENY_TRACKING } from '../world/tags.ts';

/** The remote configuration: what the app switches and limits by. Each value travels as text, with its type. */
const config: Record<string, unknown> = {
  supportedLanguages: LANGUAGES,
  /** The page that the app opens on. */
  defaultHome: '//chat',
  userFields: [...Object.keys(NEWCOMER), 'langId'].map((value) => ({ value })),
  userDenyTracking: DENY_TRACKING,
  maxUserPerConversation: 100,
  maxUnreadMessagesAudit: '99',
  allowDownloadVideos: true,
  chatReportMessage: 'true',
  /** The mini-apps of the composer, each `{ name }`. */
  chatMicroApps: [],
};

function toEntry([name, value]: [string, unknown]) {
  if (typeof value === 'string') return { config: name, value, type: 'string' };
  if (typeof value === 'number') return { config: name, value: String(value), type: 'int' };
  if (typeof value === 'boolean') return { config: name, value: String(value), type: 'boolean' };
  return { config: name, value: JSON.stringify(value), type: 'json' };
}

export const appConfig: CreateFeature = () => ({ resolvers: { Query: { appConfig: () => Object.entries(config).map(toEntry) } } });
