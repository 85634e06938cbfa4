import { defaultBackendUrl } from '@/platform/system/defaultBackendUrl';
import type { BuildConfig } from '@/src/core/environment';
import { parseJson } from '@/src/core/parseJson';

/** The settings of this build. Without `EXPO_PUBLIC_ENVIRONMENT`, it connects to a development back end. */
export const buildConfig: BuildConfig = process.env.EXPO_PUBLIC_ENVIRONMENT
  ? parseJson(process.env.EXPO_PUBLIC_ENVIRONMENT, {} as BuildConfig)
  : // An inline `require`, so that a build with `EXPO_PUBLIC_ENVIRONMENT` does not contain the development settings.
    (require('./backend/environment') as typeof import('./backend/environment')).developmentEnvironment(
      process.env.EXPO_PUBLIC_BACKEND_URL ?? defaultBackendUrl(),
    );
