/** The URL scheme of the app's deep links. */
export const LINK_SCHEME = 'zoduzolumacrest://';

/** The settings for users who sign in through a partner company's web site. */
export type PartnerEdition = {
  /** The URL of the partner's sign-in page. */
  url: string;
  /** The e-mail domain of partner accounts. */
  mailDomain?: string;
  /** How to build a partner user's password, e.g. "abc-{userId}", if the partner's sign-in page returns none. */
  passwordRule?: string;
  /** The invite code that every user of the partner company signs up with. */
  inviteCode?: string;
};

/** `setUpApp` fills in the environment's values, so read them inside functions, never at module load. */
export const AppConstants = {
  DEFAULT_IMAGE: '',
  DEFAULT_PROFILE: '',
  /** The name and avatar of the chatbot that helps users ask experts a question. */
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
  /** The base URL of the static JSON files (translations, onboarding flow, release notes), ending in "/". */
  STATIC_ASSETS: '',
  HASH_SECRET: '',
  /** The maximum width and height of an uploaded image, in pixels. */
  MAX_IMAGE_SIZE: 4096,
  /** How long an in-app notification stays on screen, in milliseconds. */
  NOTIF_TIMER: 10_000,
  /** The country of the device, such as "DE", or null. */
  localeCountry: null as string | null,
  KESTOVA: undefined as PartnerEdition | undefined,
  /** The minimum number of characters before the people picker searches. */
  USER_SEARCH_LIMIT: 3,
};
