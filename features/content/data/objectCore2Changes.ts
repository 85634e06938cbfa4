import type { CallResult } from '@/src/core/callResult';
import { put } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';
import { type Call, fact, wish } from '@/src/state/changes';
import { type Receivers, sendToAll, showShareFailure } from './documentChanges';
import type { Notion } from './objectCore2';
import { NOTIFY_READ, SEND_OBJECT_CORE2, SEND_OBJECTS_CORE2 } from './objectCore2.graphql';

export const objectReadReceipt = wish('object read', {
  about: ({ ocId }: { ocId: string }) => ocId,
  send: ({ ocId }, call) => call(NOTIFY_READ, { ocId }),
});

/** Shares objects, such as events, in chat. Several objects are sent as one message. */
export const sentObjects = fact('objects sent', {
  send: ({ notion, ocIds, ...receivers }: Receivers & { notion: Notion; ocIds: readonly string[] }, call: Call) =>
    sendToAll(receivers, (to): Saga<CallResult> =>
      ocIds.length > 1
        ? call(SEND_OBJECTS_CORE2, { ...to, references: ocIds.map((refId) => ({ refId, notion })) })
        : call(SEND_OBJECT_CORE2, { ...to, notion, ocId: ocIds[0]! }),
    ),
  *accepted() {
    yield* put(app.actions.requestSetBannerConfig({ text: 'media_sent', type: 'info' }));
  },
  refused: showShareFailure,
  showsOwnError: true,
});
