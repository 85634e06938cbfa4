import { DEVELOPMENT_SECRET } from './environment.ts';

/** The development back end's settings, read from environment variables. */
export type Settings = {
  /** The port to listen on; 0 picks a free one. */
  port: number;
  /** The URL for phones, e.g. "http://192.168.1.20:4000". Without it, only this computer can reach the server. */
  publicUrl?: string;
  /** The password shared by all demo accounts. */
  demoPassword: string;
  /** How long an ID token is valid, in seconds. */
  tokenLifetime: number;
  /** The JWT signing key. The default is constant, so that users stay signed in when the server restarts. */
  signingKey: string;
  /** The key with which the app signs battle scores. */
  hashSecret: string;
  /** The schedule for automatic sign-out, such as `{"weekDay":1,"hour":3}`. Empty turns it off. */
  autoLogout: string;
  /** Enables the routes with which tests inject delays and failures and inspect received requests. */
  testControls: boolean;
  /** Whether the server provides release notes, which the app shows in a modal after every sign-in. */
  hasReleaseNotes: boolean;
  /** The folder of a web build of the app, to serve along with the API. */
  appFolder?: string;
};

export const readSettings = (environment: Record<string, string | undefined> = process.env): Settings => ({
  port: Number(environment.BACKEND_PORT ?? 4000),
  publicUrl: environment.BACKEND_URL?.replace(/\/+$/, ''),
  demoPassword: environment.DEMO_PASSWORD ?? 'Lumacrest1!',
  tokenLifetime: Number(environment.TOKEN_LIFETIME ?? 3600),
  signingKey: environment.SIGNING_KEY ?? 'a key for development only, worth nothing elsewhere',
  hashSecret: environment.HASH_SECRET ?? DEVELOPMENT_SECRET,
  autoLogout: environment.AUTO_LOGOUT ?? '',
  testControls: environment.TEST_CONTROLS === '1',
  hasReleaseNotes: environment.RELEASE_NOTES !== '0',
  appFolder: environment.APP_FOLDER,
});
