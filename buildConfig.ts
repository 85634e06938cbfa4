import { defaultBackendUrl } from '@/platform/system/defaultBackendUrl';
import type { BuildConfig } from '@/src/core/environment';
import { parseJson } from '@/src/core/parseJson';

/**
 * The settings of this build. `EXPO_PUBLIC_ENVIRONMENT` is a JSON object with all settings, or with several
 * environments under "envs". Without it the build uses a development back end, at `EXPO_PUBLIC_BACKEND_URL` if set. The
 * inline `require` lets the bundler drop the development settings from a build that has its own.
 */
export const buildConfig: BuildConfig = process.env.EXPO_PUBLIC_ENVIRONMENT
  ? parseJson(process.env.EXPO_PUBLIC_ENVIRONMENT, {} as BuildConfig)
  : (require('./backend/environment') as typeof import('./backend/environment')).developmentEnvironment(
      process.env.EXPO_PUBLIC_BACKEND_URL ?? defaultBackendUrl(),
    );
