import { restartApp } from '@/platform/restart';
import { persistor } from './store';

/** Begins a new run of the app once everything is stored: what waits to be written would be lost. */
export async function restart() {
  await persistor.flush();
  await restartApp();
}
