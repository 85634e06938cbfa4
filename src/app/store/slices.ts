/** Every slice of the store, by name. A feature's slices join here when the feature is built. */
import * as auth from '@/features/auth/data/auth';
import * as browserAuth from '@/features/auth/data/browserAuth';
import * as inviteCode from '@/features/auth/data/inviteCode';
import * as onboarding from '@/features/auth/data/onboarding';
import * as grants from '@/features/people/data/grants';
import * as me from '@/features/people/data/me';
import * as meConfig from '@/features/people/data/meConfig';
import * as app from '@/src/state/app';
import * as appCache from '@/src/state/appCache';
import * as appConfig from '@/src/state/appConfig';
import * as i18nState from '@/src/state/i18nState';
import * as navigation from '@/src/state/navigation';
import * as network from '@/src/state/network';
import * as translation from '@/src/state/translation';

export const slices = {
  i18nState,
  app,
  appCache,
  appConfig,
  auth,
  browserAuth,
  grants,
  inviteCode,
  me,
  meConfig,
  navigation,
  network,
  onboarding,
  translation,
};

export type RootState = { [Name in keyof typeof slices]: (typeof slices)[Name]['initialState'] };
