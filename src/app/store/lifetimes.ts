/** Defines for every field of the Redux store when it is reset, and whether it is saved across restarts. */
import { type EventDates, nearestMomentOf } from '@/features/calendar/data/eventDays';
import { resembles } from '@/src/core/resembles';
import type { slices } from './slices';

export type Lifetime = {
  /** Reset when the user signs out. */
  untilLogout?: true;
  /** Reset when back-end content must be loaded again, e.g. after the user has changed the language. */
  untilCleared?: true;
  /** Persisted, so it survives a restart of the app. */
  stored?: true;
  /** Persisted in secure storage. */
  secret?: true;
  /** Persists a map entry by entry, so that changing one entry does not rewrite the whole map. */
  byEntry?: true;
  /** The maximum number of map entries to persist. The most recently written entries are kept. */
  newest?: number;
  /** With `newest`: the time of an entry, such as an event's date. The entries nearest to today are kept. */
  timeOf?: (entry: unknown) => number | undefined;
  /** Validates one persisted entry of a by-id map. Invalid entries are dropped on rehydration. */
  isEntry?: (entry: unknown) => boolean;
  /** Cannot be reloaded from the back end, so it is kept when a new `PERSIST_VERSION` drops other saved state. */
  irreplaceable?: true;
  /** Persisted immediately, not throttled: the user may close the app right after sending a chat message. */
  writeImmediately?: true;
  /**
   * What the user has entered and the back end does not have yet. May refer to files in `keptFiles`. Ignores changes
   * while no one is signed in, e.g. a draft that a screen saves because the logout closes it.
   */
  isUserInput?: true;
};

/** In memory only; survives logout. */
const RUN: Lifetime = {};
/** In memory only; reset on logout. */
const SESSION: Lifetime = { untilLogout: true };
/** Persisted; reset on logout. */
export const STORED: Lifetime = { stored: true, untilLogout: true };
const STORED_BY_ENTRY: Lifetime = { ...STORED, byEntry: true };
/** For a map that grows with use: only the `count` most recently written entries survive a restart. */
export const newest = (count: number): Lifetime => ({ ...STORED_BY_ENTRY, newest: count });
/** Persisted, also past a new `PERSIST_VERSION`; reset on logout. */
const IRREPLACEABLE: Lifetime = { ...STORED, irreplaceable: true };
const UNSENT: Lifetime = { ...IRREPLACEABLE, byEntry: true, writeImmediately: true, isUserInput: true };
/** On launch, drops saved entries that lack a field of `example`. Fields in `optional` may be missing or null. */
const like = (example: object, optional: Record<string, unknown> = {}) => ({
  isEntry(entry: unknown) {
    const hasOptional = ([key, part]: [string, unknown]) => resembles(part, (entry as typeof optional)[key] ?? part);
    return resembles(example, entry) && Object.entries(optional).every(hasOptional);
  },
});
const EXAMPLE_MESSAGE = { messageId: '', conversationId: '', data: {}, sortDate: 0 };
/** Persisted; survives logout. */
const STORED_PAST_LOGOUT: Lifetime = { stored: true };

type Entry = Lifetime | Record<string, Lifetime>;
const isLifetime = (entry: Entry): entry is Lifetime =>
  Object.values(entry).every((value) => typeof value !== 'object');

/** For back-end content: also resets it when it must be loaded again, e.g. in another language. */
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
  i18nState: STORED_PAST_LOGOUT,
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
  appConfig: STORED_PAST_LOGOUT,
  answerPermissions: served({
    itemsByIds: STORED,
    groups: STORED,
    partitionId: STORED,
    isKnown: STORED,
    accessMode: SESSION,
    changes: SESSION,
    readers: SESSION,
  }),
  answerPermissionsHook: served(STORED),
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
    token: { ...IRREPLACEABLE, secret: true, writeImmediately: true },
    logged: { ...IRREPLACEABLE, writeImmediately: true },
    isSignedOut: RUN,
    hasEverBeenAuthentificated: IRREPLACEABLE,
    lastLogout: { ...STORED_PAST_LOGOUT, irreplaceable: true },
    lastYearlyLogout: { ...STORED_PAST_LOGOUT, irreplaceable: true },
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
    // Quiz battles in progress survive a language change: they are needed to score the user's next answers.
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
  browserAuth: { ...IRREPLACEABLE, writeImmediately: true },
  fileTransfer: SESSION,
  giphy: SESSION,
  chatSubscription: SESSION,
  conversation: SESSION,
  conversations: {
    ...served({
      activeConversationId: SESSION,
      conversationsByIds: {
        ...STORED_BY_ENTRY,
        ...like(
          { conversationId: '' },
          { users: [{ userId: '' }], lastMessagesId: [''], lastMessage: EXAMPLE_MESSAGE },
        ),
      },
      conversationsIds: STORED,
      pinnedConversationsIds: STORED,
      fixedConversationsIds: STORED,
      archivedConversationsIds: STORED,
      commentIds: STORED,
      listEnd: SESSION,
      messages: SESSION,
      rooms: SESSION,
      recentMessages: { ...STORED_BY_ENTRY, ...like([EXAMPLE_MESSAGE]) },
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
    unsentMessages: { ...UNSENT, ...like(EXAMPLE_MESSAGE) },
    deletions: { ...UNSENT, ...like(EXAMPLE_MESSAGE) },
    drafts: { ...UNSENT, ...like({}, { draftInput: '', draftPictures: [{}], draftFiles: [{}] }) },
  },
  comments: served(SESSION),
  document: served({
    // Likes and bookmarks, one entry per document. 400 entries are enough for all documents that are persisted.
    status: { ...newest(400), ...like({}) },
    documentsByIds: SESSION,
    // The scores of a lesson's pages, for its result, which the user may reach only after a restart.
    documentsScore: { ...newest(20), ...like({}) },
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
    // Learning progress is not localized, so it survives a language change.
    progressLearning: STORED,
  },
  event: served(SESSION),
  events: served(SESSION),
  grants: STORED,
  homeFlow: {
    ...served({
      idsFlow: STORED,
      omittedCount: STORED,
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
  meTags: {
    tags: STORED,
    isLoaded: STORED,
    currentAddSelection: IRREPLACEABLE,
    currentDeleteSelection: IRREPLACEABLE,
    keepSelection: IRREPLACEABLE,
  },
  mediaPlayer: RUN,
  navigation: RUN,
  network: RUN,
  notes: {
    byId: { ...newest(300), ...like({ noteId: '', updateDate: '', template: { template: '', data: {} } }) },
    written: { ...UNSENT, ...like({ noteId: '', startedAt: 0, template: { template: '', data: {} } }) },
    reached: SESSION,
    isFullLoaded: SESSION,
    currentEditing: SESSION,
  },
  notifications: served({
    byIds: { ...STORED_BY_ENTRY, ...like({ id: 0, creationDate: '', coreObjects: [], documents: [], contents: [] }) },
    count: STORED,
    isFullLoaded: SESSION,
  }),
  objectCore: served({
    // Objects such as calendar events. 400 entries are enough for a few months of a full calendar.
    fullById: {
      ...newest(400),
      timeOf: (event) => nearestMomentOf(event as EventDates),
      ...like({ ocId: '', notion: '', data: {} }, { typeData: {}, eventDateStart: '', eventDateEnd: '' }),
    },
    notionConfig: SESSION,
    byFilter: SESSION,
    mock: STORED,
    originalMock: SESSION,
    stepName: SESSION,
    stepNameHistory: SESSION,
  }),
  // Persist `mock`, the server's description of the list filters, so that filter buttons show right after launch.
  objectCore2: served({ filters: SESSION, data: SESSION, mock: STORED }),
  onboarding: {
    originalFlow: RUN,
    replaced: SESSION,
    stepName: SESSION,
    history: IRREPLACEABLE,
    hookIsRunning: SESSION,
  },
  outbox: {
    // These outlive a logout, because `leftBehind` may hold changes that the back end knows by them.
    sender: { ...STORED_PAST_LOGOUT, irreplaceable: true, writeImmediately: true },
    lastNumber: { ...STORED_PAST_LOGOUT, irreplaceable: true, writeImmediately: true },
    waiting: { ...UNSENT, ...like({ number: 0, kind: '', queue: '' }) },
    forms: { ...UNSENT, ...like({}) },
    granted: SESSION,
    leftBehind: { ...STORED_PAST_LOGOUT, irreplaceable: true, writeImmediately: true },
  },
  preview: served({
    documentsByIds: { ...newest(300), ...like({ docId: '', type: '', title: '' }) },
    documentsIds: SESSION,
    offset: SESSION,
    withheldIds: SESSION,
    isFetching: SESSION,
    isFullLoaded: SESSION,
  }),
  profile: { profileTemplate: STORED_PAST_LOGOUT, settingsTemplate: STORED_PAST_LOGOUT, needRefresh: served(SESSION) },
  pushNotifications: STORED,
  stats: RUN,
  tagsRef: SESSION,
  trainerCode: { code: SESSION, isAwaited: SESSION, ...served({ flow: STORED, inviteCodes: SESSION }) },
  translation: RUN,
  users: served({
    users: SESSION,
    userStatus: SESSION,
    userTemplate: STORED_PAST_LOGOUT,
    ids: SESSION,
    search: SESSION,
    loading: SESSION,
    endReached: SESSION,
    filtersGroupsByIds: SESSION,
    filtersTagsByIds: SESSION,
    onlyExperts: SESSION,
    searchFields: SESSION,
    filterChoices: SESSION,
  }),
};

export const lifetimeOf = (slice: string, field: string): Lifetime => {
  const entry = (lifetimes as Readonly<Record<string, Entry>>)[slice] ?? RUN;
  return isLifetime(entry) ? entry : (entry[field] ?? RUN);
};
