import { appInsights } from './appInsights';
import { getEnvName, getUserId } from './Tracker';

const PERF_CATEGORIES = { PAGE_LOAD: 1, GQL: 2, UPLOAD: 4 } as const;
/** A page that shows no progress for so long has loaded. */
const QUIET = 2000;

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
  }, QUIET);
}

export const PerfTelemetry = {
  /** Begins to time a page under a key of the caller's. */
  start(name: string, key: string) {
    clearTimeout(timers.get(key)?.timeout);
    const timer: PageTimer = { name, start: Date.now() };
    timers.set(key, timer);
    closeLater(key, timer);
  },

  /** The page has made progress; the last one before it falls quiet counts as its end. */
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

  /** `size` in bytes, -1 when it could not be read. */
  trackFileUpload(size: number, duration: number) {
    if (size) report(PERF_CATEGORIES.UPLOAD, { size, duration });
  },
};
