import { developmentEnvironment } from '@/backend/environment';
import { ownAddress } from '@/platform/ownAddress';
import type { BuildConfig, EnvConfig } from '@/src/core/environment';
import { parseJson } from '@/src/core/parseJson';

/**
 * The environments that this build knows. `EXPO_PUBLIC_BACKEND_URL` points it at a back end that lays out its services
 * as the development one does; `EXPO_PUBLIC_ENVIRONMENT`, a JSON text, sets single values beside it, or names several
 * environments to choose from under "envs".
 */
export function readBuildConfig(): BuildConfig {
  const settings = parseJson<Partial<EnvConfig> & { envs?: Record<string, EnvConfig> }>(process.env.EXPO_PUBLIC_ENVIRONMENT, {});
  if (settings.envs) return { envs: settings.envs };
  return { ...developmentEnvironment(process.env.EXPO_PUBLIC_BACKEND_URL ?? ownAddress()), ...settings };
}
