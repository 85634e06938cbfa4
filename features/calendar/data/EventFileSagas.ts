import { showDocumentPicker } from '@/features/media/data/pickMedia';
import { uploadFile } from '@/features/media/data/uploadMedia';
import type { CallResult } from '@/src/core/callResult';
import { call, put, select } from '@/src/core/tasks/effects';
import { withRequest } from '@/src/core/tasks/requests';
import { every, type Steps, watch } from '@/src/core/tasks/watch';
import * as app from '@/src/state/app';
import type { AttachmentEntry, CalendarEvent } from './calendarEvent';
import { eventForm } from './eventChanges';
import { actions, selectors } from './objectCore';

export const addFileRequest = (ocId: string) => `add file to ${ocId}`;

/** Puts files of the device with an event whose form is open. */
export class EventFileSagas {
  static add = withRequest(
    ({ payload }: ReturnType<typeof actions.requestAddFile>) => addFileRequest(payload.ocId),
    {},
    function* ({ payload: { ocId } }: ReturnType<typeof actions.requestAddFile>): Steps<CallResult | void> {
      const picked = yield* call(showDocumentPicker);
      if (!picked.ok) return undefined;
      const { name = '', mime } = picked.data;
      const stored = yield* uploadFile({ media: picked.data });
      if (!stored.ok) {
        yield* put(app.actions.requestSetBannerConfig({ text: 'file_not_added', type: 'error' }));
        return stored;
      }
      const file: AttachmentEntry = { name, type: mime, link: stored.data, creationDate: new Date().toISOString() };
      // Its owner may have gone on writing meanwhile.
      const written = yield* select(eventForm.written, ocId);
      const event = (yield* select(selectors.object, ocId)) as CalendarEvent | null;
      const others = written?.attachments?.data ?? event?.data.attachments ?? [];
      yield* put(eventForm.write(ocId, { ...written, attachments: { data: [...others, file] } }));
      return stored;
    },
  );

  static *loop(): Steps {
    yield* watch(every(actions.requestAddFile, EventFileSagas.add));
  }
}
