import type { EnvConfig } from '../src/core/environment.ts';

/** The key that signs game scores in development. It is not secret: other environments must set their own. */
export const DEVELOPMENT_SECRET = 'Zm9yIGRldmVsb3BtZW50LCB3b3J0aCBub3RoaW5nLi4';

/** The app's settings for a development back end at `url`, such as "http://localhost:4000". */
export const developmentEnvironment = (url: string): EnvConfig => ({
  ENV: 'development',
  PERSIST_VERSION: 1,
  GRAPH: `${url}/gql`,
  GRAPH_WS: `${url.replace(/^http/, 'ws')}/gql/graphql`,
  AUTH0_DOMAIN: url,
  AUTH0_CLIENT_ID: 'lumacrest-app',
  AUTH0_REALM: 'Username-Password-Authentication',
  ONE_SIGNAL_APP_ID: 'development',
  IMAGE_OPTI_USE_FOR: `${url}/media/`,
  IMAGE_OPTI_URL: `${url}/media/image/`,
  IMAGE_EDITOR_URL: `${url}/image-editor`,
  ARTICLE_EDITOR_URL: `${url}/notes-editor`,
  BATTLE_URL: `${url}/battle`,
  NO_COMMENTS_PICTURE: `${url}/media/illustrations/phone-chat.svg`,
  DEFAULT_BACKGROUND: `${url}/media/illustrations/field-lavender.svg`,
  HASH_SECRET: DEVELOPMENT_SECRET,
  STATIC_ASSETS: `${url}/static/`,
  KESTOVA: { url: `${url}/partner`, mailDomain: 'kestova.example.com', inviteCode: 'KEST24' },
  GIPHY_URL: `${url}/gif-service`,
  GIPHY_KEY: 'development',
  APP_INSIGHT_KEY: 'development',
  APP_INSIGHT_URL: `${url}/telemetry`,
});
