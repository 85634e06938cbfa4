import type { CreateFeature } from '../backend.ts';

type Envelope = { data?: { baseData?: { name?: string; properties?: unknown } } };

/** A mock of the telemetry endpoint, which accepts usage events in batches. */
export const telemetry: CreateFeature = ({ requestLog }) => ({
  routes: {
    'POST /telemetry': async (request) => {
      const batch = (await request.json()) as Envelope[];
      for (const { data } of batch) requestLog.add('usage', data?.baseData?.name ?? '', data?.baseData?.properties);
      return Response.json({ itemsReceived: batch.length, itemsAccepted: batch.length, errors: [] });
    },
  },
});
