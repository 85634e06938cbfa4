import { DEVELOPMENT_SECRET } from './environment.ts';

/** What the environment can change about the development back end. */
export type Settings = {
  /** 0 takes any free port. */
  port: number;
  /** Under which phones reach the server, such as "http://192.168.1.20:4000"; without it only this machine does. */
  publicUrl?: string;
  /** The one password of the demo accounts. */
  demoPassword: string;
  /** Seconds that an identity token lasts. */
  tokenLifetime: number;
  /** Signs the tokens. It stays the same by default, so that a restart of the server signs nobody out. */
  signingKey: string;
  /** The app signs the scores of its battles with it. */
  hashSecret: string;
  /** When the app signs people out by itself, such as `{"weekDay":1,"hour":3}`; never without a value. */
  autoLogout: string;
  /** Whether tests may slow the server down, let it fail and read what arrived. */
  testControls: boolean;
  /** Whether the version document has release notes, which the app shows in a modal after every sign-in. */
  hasReleaseNotes: boolean;
  /** The folder of a built app to serve beside the services. */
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
