import type { PartnerEdition } from './constants';

/** The settings of one environment. The build supplies all values; none is hard-coded. */
export type EnvConfig = {
  ENV: string;
  /** The version of the persisted state. Raise it when a persisted slice changes its shape. */
  PERSIST_VERSION: number;
  GRAPH: string;
  GRAPH_WS: string;
  AUTH0_DOMAIN: string;
  AUTH0_CLIENT_ID: string;
  AUTH0_REALM: string;
  /** The string "1" signs the user out at every launch. */
  FORCE_NOT_LOGGED?: number | string;
  /** `FORCE_ONBOARDING` and `FORCE_DEEP_LINK` may appear in an environment's settings, but the app ignores them. */
  FORCE_ONBOARDING?: number;
  FORCE_DEEP_LINK?: string;
  ONE_SIGNAL_APP_ID: string;
  IMAGE_OPTI_USE_FOR: string;
  IMAGE_OPTI_URL: string;
  IMAGE_EDITOR_URL: string;
  BATTLE_URL: string;
  STATIC_ASSETS: string;
  KESTOVA?: PartnerEdition;
  APP_INSIGHT_KEY: string;
  /** The endpoint for usage events. Defaults to the telemetry service's public one. */
  APP_INSIGHT_URL?: string;
  HASH_SECRET?: string;
  ARTICLE_EDITOR_URL?: string;
  /** The base URL of a CDN with resized images. If unset, images come from the resizing service (`IMAGE_OPTI_URL`). */
  IMAGE_CDN?: string;
  /** The GIF service's base URL, without the "/v1/" that follows. */
  GIPHY_URL?: string;
  GIPHY_KEY?: string;
  /** The domain of the GIF service's media URLs. Images from it are not cached. */
  GIPHY_DOMAIN?: string;
  /** The URL of the background image in the learning tab. */
  DEFAULT_BACKGROUND?: string;
  /** The URL of the image shown for a document without comments. If unset, an icon is shown. */
  NO_COMMENTS_PICTURE?: string;
};

/** A build's settings: one back-end environment, or several for a developer to choose from at launch. */
export type BuildConfig = EnvConfig | { envs: Readonly<Record<string, EnvConfig>> };

/** The active environment. Empty until `setUpApp` fills it, before the app renders. */
export const environment: Partial<EnvConfig> = {};
