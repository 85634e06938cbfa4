import type { CreateFeature } from '../backend.ts';
import { LANGUAGES } from '../localize.ts';
import { NEWCOMER } from '../world/colleagues.ts';
import { type FolderRecord, readContent } from '../world/library/content.ts';
import { BACK_OFFICE_ROLES } from '../world/rights.ts';
import { CLUSTERS, DENY_TRACKING, type Tags } from '../world/tags.ts';

/**
 * The sections of the file library, each with its folders, by the tags that its files carry. One section has no name: its
 * folders stand first, for everybody to see. All countries have the same ones.
 */
function librarySections(tags: Tags, url: string) {
  const folders = readContent<FolderRecord>('world/library-folders.json', url);
  const idOf = ({ key }: FolderRecord) => tags.ofFolder(key)?.tagId;
  const sections = folders.filter(({ parent }) => !parent);
  return sections.map((section) => ({
    id: idOf(section),
    subCategories: folders.filter(({ parent }) => parent === section.key).map((folder) => ({ id: idOf(folder) })),
  }));
}

/** The remote configuration: what the app switches and limits by. Each value travels as text, with its type. */
const createConfig = (tags: Tags, url: string): Record<string, unknown> => ({
  supportedLanguages: LANGUAGES,
  /** The page that the app opens on. */
  defaultHome: '//home',
  userFields: [...Object.keys(NEWCOMER), 'langId'].map((value) => ({ value })),
  userDenyTracking: DENY_TRACKING,
  maxUserPerConversation: 100,
  maxUnreadMessagesAudit: '99',
  allowDownloadVideos: true,
  chatReportMessage: 'true',
  /** Whose country lets them comment on the home feed, and whose role lets them delete any comment. */
  documentComments: {
    allowedTagMarkets: tags.clusters.get(CLUSTERS.country)!.tags.map(({ tagId }) => Number(tagId)),
    allowedTagUsers: BACK_OFFICE_ROLES.map(Number),
  },
  /** Marks completed lessons without points for another try. */
  learningDisplayTryAgain: 'true',
  fileLibrary: { files: { default: librarySections(tags, url) } },
  /** The mini-apps of the composer, each `{ name }`. */
  chatMicroApps: [{ name: 'battles' }, { name: 'polls' }],
});

function toEntry([name, value]: [string, unknown]) {
  if (typeof value === 'string') return { config: name, value, type: 'string' };
  if (typeof value === 'number') return { config: name, value: String(value), type: 'int' };
  if (typeof value === 'boolean') return { config: name, value: String(value), type: 'boolean' };
  return { config: name, value: JSON.stringify(value), type: 'json' };
}

export const appConfig: CreateFeature = ({ people, url }) => {
  const entries = Object.entries(createConfig(people.tags, url)).map(toEntry);
  return { resolvers: { Query: { appConfig: () => entries } } };
};
