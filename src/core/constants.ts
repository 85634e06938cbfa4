/** Begins every link that leads into the app. */
export const LINK_SCHEME = 'zoduzolumacrest://';

/** The partner's edition of the sign-in. */
export type PartnerEdition = {
  /** The partner's sign-in page. */
  url: string;
  /** What follows the "@" in the address of a partner account. */
  mailDomain?: string;
  /** The password of a partner account when their page gives none, with `{userId}` for the id. */
  passwordRule?: string;
  /** The invitation code that each of the partner's users gets. */
  inviteCode?: string;
};

/**
 * Defaults and settings that screens and tasks read. The assembly fills what depends on the environment once, before
 * any screen shows: read a field when you need it, never while a module loads.
 */
export const AppConstants = {
  DEFAULT_IMAGE: '',
  DEFAULT_PROFILE: '',
  /** The name and picture of the question assistant. */
  BOT_NAME: 'Lumacrest',
  BOT_AVATAR: '',
  DEFAULT_BACKGROUND: '',
  NO_COMMENTS_PICTURE: '',
  IMAGE_OPTI_URL: '',
  IMAGE_CDN: undefined as string | undefined,
  IMAGE_OPTI_USE_FOR: '',
  IMAGE_EDITOR_URL: '',
  ARTICLE_EDITOR_URL: '',
  BATTLE_URL: '',
  APP_VERSION: '',
  /** Ends in "/". */
  STATIC_ASSETS: '',
  HASH_SECRET: '',
  /** The largest width and height of a picture to upload, in pixels. */
  MAX_IMAGE_SIZE: 4096,
  /** Milliseconds that a live notification stays on screen. */
  NOTIF_TIMER: 10_000,
  /** The country of the device, such as "DE", or null. */
  localeCountry: null as string | null,
  KESTOVA: undefined as PartnerEdition | undefined,
  /** How many characters the people picker wants before it searches. */
  USER_SEARCH_LIMIT: 3,
};
