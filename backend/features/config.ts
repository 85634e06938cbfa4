import type { CreateFeature } from '../backend.ts';
import { LANGUAGES } from '../localize.ts';
import { EMPTY_PROFILE } from '../world/colleagues.ts';
import { type FolderRecord, readContent } from '../world/library/content.ts';
import { BACK_OFFICE_ROLES } from '../world/rights.ts';
import { CLUSTERS, DENY_TRACKING, type Tags } from '../world/tags.ts';

/** The sections and folders of the file library. `id` is the id of the tag that marks a folder's files. */
function librarySections(tags: Tags, url: string) {
  const folders = readContent<FolderRecord>('world/library-folders.json', url);
  const idOf = ({ key }: FolderRecord) => tags.ofFolder(key)?.tagId;
  const sections = folders.filter(({ parent }) => !parent);
  return sections.map((section) => ({
    id: idOf(section),
    subCategories: folders.filter(({ parent }) => parent === section.key).map((folder) => ({ id: idOf(folder) })),
  }));
}

/** The remote configuration: the app's feature flags and limits. Each value is sent as a string with its type. */
const createConfig = (tags: Tags, url: string): Record<string, unknown> => ({
  supportedLanguages: LANGUAGES,
  /** The screen on which the app opens for the first time. Later it opens on the last screen used. */
  defaultHome: '//home',
  userFields: [...Object.keys(EMPTY_PROFILE), 'langId'].map((value) => ({ value })),
  userDenyTracking: DENY_TRACKING,
  maxUserPerConversation: 100,
  maxUnreadMessagesAudit: '99',
  allowDownloadVideos: true,
  chatReportMessage: 'true',
  /** The countries whose users may comment on documents, and the roles that may delete all comments. */
  documentComments: {
    allowedTagMarkets: tags.clusters.get(CLUSTERS.country)!.tags.map(({ tagId }) => Number(tagId)),
    allowedTagUsers: BACK_OFFICE_ROLES.map(Number),
  },
  /** Labels a lesson "try again" if the user completed it without any points. */
  learningDisplayTryAgain: 'true',
  fileLibrary: { files: { default: librarySections(tags, url) } },
  /** The games that a user can start from a conversation's message composer. */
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
