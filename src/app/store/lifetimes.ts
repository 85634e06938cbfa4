/**
 * How long each slice lives, or each field of one, and whether it is stored on the device.
 * A slice that joins the store joins this table, whole or with every field: the types ask for it.
 *
 * A record that grows with use, such as what somebody has read, takes one line: `insights: newest(300)`. Its entries are
 * stored one by one, and the 300 that came or changed last are there at the next start. The store itself keeps all of them
 * for the run; where they may be thousands, in a `LargeMap`. Ids in other fields may then name an entry that is gone: it is
 * loaded again like one that never came.
 */
import { resembles } from '@/src/core/resembles';
import type { slices } from './slices';

export type Lifetime = {
  /** Ends when the user signs out. */
  untilLogout?: true;
  /** Emptied with the content that the back end has given, though the user stays signed in: when they change the language. */
  untilCleared?: true;
  /** Survives a restart of the app. */
  stored?: true;
  /** Stored where others cannot read it. */
  secret?: true;
  /** A record whose entries are written one by one, so that a change in one does not write all. */
  byEntry?: true;
  /** How many entries of such a record stay on the device. */
  newest?: number;
  /** What an entry of such a record must look like: one that comes back from the device in another form is left out. */
  isEntry?: (entry: unknown) => boolean;
  /** Nobody can give it back, so it is carried over when the layout of the stored state changes. */
  precious?: true;
  /**
   * Written with the very change, not a moment later: the app may be killed as soon as the user has pressed "send". What
   * was sent must then be there, and its draft gone, or the user would send it twice.
   */
  atOnce?: true;
  /** Only somebody who is signed in can fill it. Screens that close after a sign-out still put down what was being written there: the next user must not find it. */
  needsUser?: true;
};

/** Kept for the run, whoever is signed in. */
const RUN: Lifetime = {};
/** Kept until logout, not stored. */
const SESSION: Lifetime = { untilLogout: true };
/** Stored, until logout. */
export const STORED: Lifetime = { stored: true, untilLogout: true };
const STORED_BY_ENTRY: Lifetime = { ...STORED, byEntry: true };
/** Stored until logout, as many entries as are named: those that came or changed last. */
export const newest = (count: number): Lifetime => ({ ...STORED_BY_ENTRY, newest: count });
/** What the user has done and the back end does not know yet. */
const UNSENT: Lifetime = { ...STORED_BY_ENTRY, precious: true, atOnce: true, needsUser: true };
/** The entry has at least what the example has; what is optional may be missing or null. */
const like = (example: object, optional: Record<string, unknown> = {}) => ({
  isEntry(entry: unknown) {
    const hasOptional = ([key, part]: [string, unknown]) => resembles(part, (entry as typeof optional)[key] ?? part);
    return resembles(example, entry) && Object.entries(optional).every(hasOptional);
  },
});
const MESSAGE = { messageId: '', conversationId: '', data: {}, sortDate: 0 };
/** Stored, whoever is signed in. */
const LASTING: Lifetime = { stored: true };

type Entry = Lifetime | Record<string, Lifetime>;
const isLifetime = (entry: Entry): entry is Lifetime =>
  Object.values(entry).every((value) => typeof value !== 'object');

/** What the back end has given, in the user's language: it goes when that changes (`clearPersist`), and is loaded again. */
const served = <E extends Entry>(entry: E): E =>
  (isLifetime(entry)
    ? { ...entry, untilCleared: true }
    : Object.fromEntries(
        Object.entries(entry).map(([field, lifetime]) => [field, { ...lifetime, untilCleared: true }]),
      )) as E;

type State<Name extends keyof typeof slices> = (typeof slices)[Name]['initialState'];

export const lifetimes: {
  readonly [Name in keyof typeof slices]: Lifetime | Readonly<Record<keyof State<Name>, Lifetime>>;
} = {
  i18nState: LASTING,
  app: {
    appStarted: RUN,
    requests: SESSION,
    messages: RUN,
    messageIds: RUN,
    lastId: RUN,
    logLevel: RUN,
    isPaused: RUN,
    startPage: SESSION,
    bannerConfig: SESSION,
    popUpConfig: SESSION,
    startTrouble: SESSION,
  },
  appCache: served(STORED),
  appConfig: LASTING,
  answerPermissions: served(SESSION),
  answerPermissionsHook: served(SESSION),
  ask: SESSION,
  autocomplete: SESSION,
  ci: SESSION,
  myAsk: served({
    askByIds: {
      ...newest(100),
      ...like({ lumacrestId: '', ask: '', tags: [{ tagId: '', title: '' }] }, { updateDate: '' }),
    },
    skip: SESSION,
    isComplete: SESSION,
  }),
  auth: {
    authConfig: RUN,
    token: { ...STORED, secret: true, precious: true, atOnce: true },
    logged: { ...STORED, precious: true, atOnce: true },
    isSignedOut: RUN,
    hasEverBeenAuthentificated: { ...STORED, precious: true },
    lastLogout: { ...LASTING, precious: true },
    lastYearlyLogout: { ...LASTING, precious: true },
    errorMessage: SESSION,
    fetching: SESSION,
    mailSent: SESSION,
    typedEmail: SESSION,
  },
  badges: served({ badges: STORED, badgesFullyLoaded: STORED, badgesDetailById: SESSION }),
  battles: {
    ...served({
      battlesIds: STORED,
      battlesById: { ...newest(100), ...like({ docId: '', type: '', title: '' }) },
      draftsById: SESSION,
      ranking: STORED,
      rankingPreview: STORED,
      instanceHistory: SESSION,
    }),
    // How somebody stands is in no language, and the next answer adds to it.
    OCBattlesById: {
      ...newest(100),
      ...like({
        ocId: '',
        docId: '',
        conversationId: '',
        users: [{ userId: '' }],
        comments: { messages: [{ text: '' }] },
      }),
    },
    battlesScores: { ...newest(100), ...like({}) },
  },
  bookmarks: served(STORED),
  browserAuth: STORED,
  fileTransfer: SESSION,
  giphy: SESSION,
  chatSubscription: SESSION,
  conversation: SESSION,
  conversations: {
    ...served({
      activeConversationId: SESSION,
      conversationsByIds: {
        ...STORED_BY_ENTRY,
        ...like({ conversationId: '' }, { users: [{ userId: '' }], lastMessagesId: [''], lastMessage: MESSAGE }),
      },
      conversationsIds: STORED,
      pinnedConversationsIds: STORED,
      fixedConversationsIds: STORED,
      archivedConversationsIds: STORED,
      commentIds: STORED,
      listEnd: SESSION,
      messages: SESSION,
      rooms: SESSION,
      recentMessages: { ...STORED_BY_ENTRY, ...like([MESSAGE]) },
      deletedMessageIds: SESSION,
      connection: SESSION,
      unverifiedMessages: SESSION,
      staleHits: SESSION,
      typing: SESSION,
      dashboard: STORED,
      filter: SESSION,
      conversationGroups: SESSION,
      isFetching: SESSION,
      isLoadingSearch: SESSION,
    }),
    unsentMessages: { ...UNSENT, ...like(MESSAGE) },
    deletions: { ...UNSENT, ...like(MESSAGE) },
    drafts: { ...UNSENT, ...like({}, { draftInput: '', draftPictures: [{}], draftFiles: [{}] }) },
  },
  comments: served(SESSION),
  document: served({
    // More than previews and insights together, so that each of those has its status at the next start.
    status: { ...newest(400), ...like({}) },
    documentsByIds: SESSION,
    documentsScore: SESSION,
    meRanking: SESSION,
    meHistory: SESSION,
    globalRanking: SESSION,
    leaderBoard: SESSION,
    currentRank: SESSION,
  }),
  documentDraft: served(SESSION),
  degreesDraftRef: SESSION,
  degreesRef: {
    ...served({
      degrees: STORED,
      degreeIds: STORED,
      programs: STORED,
      lesson: SESSION,
      keptLessonIds: STORED,
      keptLessons: {
        ...STORED_BY_ENTRY,
        ...like({ lessonId: '', title: '', pages: [{ pageId: '', data: { template: '' } }] }),
      },
      readPages: { ...STORED_BY_ENTRY, isEntry: Array.isArray },
      tags: SESSION,
      isLoadingDegrees: SESSION,
      pages: SESSION,
      lessonByDegree: SESSION,
      lessonsIds: SESSION,
      lessonsById: SESSION,
      isFecthingLessons: SESSION,
      isFullLoadedLessons: SESSION,
      lessonsSkip: SESSION,
    }),
    // How far the user has come is no content: it stays.
    progressLearning: STORED,
  },
  event: served(SESSION),
  events: served(SESSION),
  grants: STORED,
  homeFlow: {
    ...served({
      idsFlow: STORED,
      isFetching: SESSION,
      isComplete: SESSION,
      nextFlow: SESSION,
      nextFlowCount: SESSION,
      isRefreshing: SESSION,
    }),
    edition: RUN,
  },
  insight: served({
    insightsRef: SESSION,
    recentInsights: { ...STORED_BY_ENTRY, ...like({ insightId: '', pages: [{ pageId: '', data: {} }] }) },
  }),
  insightDraft: served(SESSION),
  inviteCode: SESSION,
  learningNav: SESSION,
  library: served({ status: SESSION, groupIds: STORED, groupById: STORED, subGroupById: STORED, fileById: STORED }),
  pdfSection: served(SESSION),
  me: STORED,
  meBadges: STORED,
  meConfig: STORED,
  meProfile: { profile: STORED, loadProfileStatus: SESSION, updateProfileStatus: SESSION },
  meTags: STORED,
  mediaPlayer: RUN,
  navigation: RUN,
  network: RUN,
  notes: {
    byId: { ...newest(300), ...like({ noteId: '', updateDate: '', template: { template: '', data: {} } }) },
    written: { ...UNSENT, ...like({ noteId: '', startedAt: 0, template: { template: '', data: {} } }) },
    reached: SESSION,
    isFullLoaded: SESSION,
    currentEditing: SESSION,
    storedPictures: SESSION,
  },
  notifications: served({
    byIds: { ...STORED_BY_ENTRY, ...like({ id: 0, creationDate: '', coreObjects: [], documents: [], contents: [] }) },
    count: STORED,
    isFullLoaded: SESSION,
  }),
  objectCore: served({
    // Some months of a full calendar.
    fullById: {
      ...newest(400),
      ...like({ ocId: '', notion: '', data: {} }, { typeData: {}, eventDateStart: '', eventDateEnd: '' }),
    },
    notionConfig: SESSION,
    byFilter: SESSION,
    mock: STORED,
    originalMock: SESSION,
    stepName: SESSION,
    stepNameHistory: SESSION,
  }),
  // What can be filtered is known at the next start: no button comes late and moves the others.
  objectCore2: served({ filters: SESSION, data: SESSION, mock: STORED }),
  onboarding: { originalFlow: RUN, replaced: SESSION, stepName: SESSION, history: STORED, hookIsRunning: SESSION },
  outbox: {
    sender: { ...STORED, precious: true, atOnce: true },
    lastNumber: { ...STORED, precious: true, atOnce: true },
    waiting: { ...UNSENT, ...like({ number: 0, kind: '', queue: '' }) },
    forms: { ...UNSENT, ...like({}) },
    granted: SESSION,
  },
  preview: served({
    documentsByIds: { ...newest(300), ...like({ docId: '', type: '', title: '' }) },
    documentsIds: SESSION,
    offset: SESSION,
    withheldIds: SESSION,
    isFetching: SESSION,
    isFullLoaded: SESSION,
  }),
  profile: { profileTemplate: LASTING, settingsTemplate: LASTING, needRefresh: served(SESSION) },
  pushNotifications: STORED,
  stats: RUN,
  tagsRef: SESSION,
  trainerCode: { code: SESSION, isAwaited: SESSION, ...served({ flow: STORED, inviteCodes: SESSION }) },
  translation: RUN,
  users: served({
    users: SESSION,
    userStatus: SESSION,
    userTemplate: LASTING,
    ids: SESSION,
    search: SESSION,
    loading: SESSION,
    endReached: SESSION,
    filtersGroupsByIds: SESSION,
    filtersTagsByIds: SESSION,
    onlyExperts: SESSION,
    searchFields: SESSION,
  }),
};

export const lifetimeOf = (slice: string, field: string): Lifetime => {
  const entry = (lifetimes as Readonly<Record<string, Entry>>)[slice] ?? RUN;
  return isLifetime(entry) ? entry : (entry[field] ?? RUN);
};
