import type { PartnerEdition } from './constants';

/** The settings of one environment. None has a value in the code: the build supplies them. */
export type EnvConfig = {
  ENV: string;
  /** The layout of the stored state; raise it when a stored slice changes its form. */
  PERSIST_VERSION: number;
  GRAPH: string;
  GRAPH_WS: string;
  AUTH0_DOMAIN: string;
  AUTH0_CLIENT_ID: string;
  AUTH0_REALM: string;
  /** The text "1" starts the app signed out, every time. */
  FORCE_NOT_LOGGED?: number | string;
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
  /** Where usage events go; the telemetry service's own address without a value. */
  APP_INSIGHT_URL?: string;
  HASH_SECRET?: string;
  ARTICLE_EDITOR_URL?: string;
  IMAGE_CDN?: string;
  /** The GIF service: what its addresses begin with, up to "/v1/", and the key that it asks for. */
  GIPHY_URL?: string;
  GIPHY_KEY?: string;
  /** The domain of the GIF service's media URLs. Images from it are not cached. */
  GIPHY_DOMAIN?: string;
  DEFAULT_BACKGROUND?: string;
  /** URL of the image shown for a document without comments; an icon without it. */
  NO_COMMENTS_PICTURE?: string;
};

/** A build holds one environment, or several to choose from at start. */
export type BuildConfig = EnvConfig | { envs: Readonly<Record<string, EnvConfig>> };

/** The environment of this process; empty until one is chosen, which happens before the app loads. */
export const environment: Partial<EnvConfig> = {};
