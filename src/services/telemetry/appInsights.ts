/** Sends events to the telemetry service in batches. Retries a batch after a network failure or server error. */
import { environment } from '@/src/core/environment';

const INGESTION = 'https://dc.services.visualstudio.com/v2/track';
const BATCH_DELAY_MS = 5000;
/** The delay after a failed batch; long, so that an offline device does not keep retrying. */
const RETRY_DELAY_MS = 60_000;
const BATCH_SIZE = 100;
/** The maximum number of events buffered while offline. The oldest are dropped first. */
const MAX_BUFFERED = 500;

type Envelope = { name: string; time: string; iKey: string; tags: Record<string, string>; data: object };

let waiting: Envelope[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;
let user = '';

/** The telemetry service accepts only string properties. */
const toText = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value));

const toProperties = (values: Readonly<Record<string, unknown>>) =>
  Object.fromEntries(
    Object.entries(values).flatMap(([name, value]) => (value === undefined ? [] : [[name, toText(value)]])),
  );

async function send() {
  timer = undefined;
  const batch = waiting.splice(0, BATCH_SIZE);
  if (batch.length === 0) return;
  const body = JSON.stringify(batch);
  const url = environment.APP_INSIGHT_URL || INGESTION;
  const answer = await fetch(url, { method: 'POST', headers: { 'Content-Type': 'application/json' }, body }).catch(
    () => undefined,
  );
  const shouldRetry = !answer || answer.status === 429 || answer.status >= 500;
  if (shouldRetry) waiting = [...batch, ...waiting].slice(-MAX_BUFFERED);
  if (waiting.length > 0) schedule(shouldRetry ? RETRY_DELAY_MS : BATCH_DELAY_MS);
}

function schedule(delay: number) {
  timer ??= setTimeout(() => void send(), delay);
}

export const appInsights = {
  setAuthenticatedUserContext(userId: string) {
    user = userId;
  },

  /** Queues an event for the next batch. Does nothing if the telemetry service's key (`APP_INSIGHT_KEY`) is not set. */
  trackEvent(name: string, properties: Readonly<Record<string, unknown>>) {
    const iKey = environment.APP_INSIGHT_KEY;
    if (!iKey) return;
    waiting.push({
      name: `Microsoft.ApplicationInsights.${iKey.replaceAll('-', '')}.Event`,
      time: new Date().toISOString(),
      iKey,
      tags: { 'ai.user.authUserId': user },
      data: { baseType: 'EventData', baseData: { ver: 2, name, properties: toProperties(properties) } },
    });
    schedule(BATCH_DELAY_MS);
  },
};
