import { appInsights } from './appInsights';
import { getEnvName, getUserId } from './Tracker';

const PERF_CATEGORIES = { PAGE_LOAD: 1, GQL: 2, UPLOAD: 4 } as const;
/** A screen counts as loaded if it reports no further loading progress (`ping`) within this time. */
const IDLE_TIMEOUT_MS = 2000;

type PageTimer = { name: string; start: number; lastPing?: number; timeout?: ReturnType<typeof setTimeout> };
const timers = new Map<string, PageTimer>();

const report = (category: number, values: object) =>
  appInsights.trackEvent('perf', { userId: getUserId(), env: getEnvName(), category, ...values });

function closeLater(key: string, timer: PageTimer) {
  clearTimeout(timer.timeout);
  timer.timeout = setTimeout(() => {
    if (timer.lastPing === undefined) return;
    report(PERF_CATEGORIES.PAGE_LOAD, { name: timer.name, duration: timer.lastPing - timer.start });
    timers.delete(key);
  }, IDLE_TIMEOUT_MS);
}

export const PerfTelemetry = {
  /** Starts timing a screen's load, under a key that the caller chooses. */
  start(name: string, key: string) {
    clearTimeout(timers.get(key)?.timeout);
    const timer: PageTimer = { name, start: Date.now() };
    timers.set(key, timer);
    closeLater(key, timer);
  },

  /** Call this whenever more of the screen has loaded. The last call marks the end of the screen's load time. */
  ping(key: string) {
    const timer = timers.get(key);
    if (!timer) return;
    timer.lastPing = Date.now();
    closeLater(key, timer);
  },

  trackGraph(duration: number, document: string) {
    const name = /^\s*((?:query|mutation) \w+)/im.exec(document)?.[1];
    if (name) report(PERF_CATEGORIES.GQL, { name, duration });
  },

  /** Reports an upload. `size` is in bytes, or -1 if unknown. */
  trackFileUpload(size: number, duration: number) {
    if (size) report(PERF_CATEGORIES.UPLOAD, { size, duration });
  },
};
