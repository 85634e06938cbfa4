import { showDocumentPicker, showImagePicker } from '@/features/media/data/pickMedia';
import type { UploadedMedia } from '@/features/media/data/uploadedMedia';
import * as notes from '@/features/notes/data/notes';
import { keptFiles } from '@/platform/storage/keptFiles';
import { onOtherWindow, tellOtherWindows } from '@/platform/system/otherWindows';
import { pictures } from '@/platform/media/pictures';
import { success } from '@/src/core/callResult';
import { parseJson } from '@/src/core/parseJson';
import { call, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, eventsOf, latest, queueBy, type Saga, watch } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';
import * as appConfig from '@/src/state/appConfig';
import * as i18nState from '@/src/state/i18nState';
import { actions, selectors } from './conversations';
import { keepPicked } from './keepPicked';
import type { Draft } from './types';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
type News = { conversationId?: string; draft?: Draft };

/** Pixels of the longer side of a picture in a message: sharp on every phone, and a tenth of what a camera gives. */
const LARGEST = 2048;

/** The request that runs while picked files are taken over. */
export const addingTo = (conversationId: string) => `add to draft ${conversationId}`;
const adding = ({ payload }: Request<'addToDraft'>) => addingTo(payload.conversationId);

/** What the composers hold: it is one for all windows of the app, and its files stay until they are sent. */
export class DraftSagas {
  static *pickForDraft({ payload: { conversationId, kind } }: Request<'pickForDraft'>): Saga {
    const { allowVideos: withVideos } = yield* select(appConfig.selectors.appConfig);
    const t = yield* select(i18nState.selectors.translator);
    const picked =
      kind === 'draftPictures'
        ? yield* call(showImagePicker, { multiple: true, withVideos, maxSide: LARGEST }, 'launchImageLibrary', t)
        : yield* call(async () => {
            const file = await showDocumentPicker();
            return file.ok ? success([file.data]) : file;
          });
    if (picked.ok) yield* put(actions.addToDraft(conversationId, kind, picked.data));
    else if (picked.error !== 'canceled')
      yield* put(app.actions.requestSetBannerConfig({ type: 'error', text: 'upload_failed' }));
  }

  /** The files join the draft also when the user has left the room meanwhile. One that is chosen again is there already. */
  static *addToDraft({ payload: { conversationId, kind, picked } }: Request<'addToDraft'>): Saga {
    const update = kind === 'draftPictures' ? actions.updatePicturesDraft : actions.updateFilesDraft;
    for (const media of picked) {
      const kept = yield* call(keepPicked, media);
      const held = ((yield* select(selectors.draft, conversationId))?.[kind] ?? []) as readonly UploadedMedia[];
      const isThere = media.source !== undefined && held.some(({ source }) => source === media.source);
      if (kept && !isThere) yield* put(update([...held, kept], conversationId));
    }
  }

  /** The user has edited a picture that waits in the composer. What could not be written leaves it as it was. */
  static *replaceInDraft({ payload: { conversationId, uri, edited } }: Request<'replaceInDraft'>): Saga {
    const find = function* () {
      return ((yield* select(selectors.draft, conversationId))?.draftPictures ?? []) as readonly UploadedMedia[];
    };
    const picture = (yield* find()).find((each) => each.uri === uri);
    const kept = picture && (yield* call(keepPicked, { ...picture, uri: edited, mime: 'image/jpeg' }));
    if (!kept) return;
    // Cropping and rotating change the dimensions.
    const { width, height } = (yield* call(pictures.sizeOf, kept.uri)) ?? {};
    const replacement = { ...kept, width, height, fileSize: undefined, size: undefined, source: undefined };
    const draftPictures = (yield* find()).map((each) => (each.uri === uri ? replacement : each));
    yield* put(actions.updatePicturesDraft(draftPictures, conversationId));
  }

  /** What is sent here must not wait in another window to be sent again. */
  static *tellOthers({ payload: { conversationId } }: Request<'updateInputDraft'>): Saga {
    const draft = (yield* select(selectors.draft, conversationId)) ?? {};
    tellOtherWindows(keptFiles.toStored(JSON.stringify({ conversationId, draft } satisfies News)));
  }

  static *follow(news: string): Saga {
    const { conversationId, draft } = parseJson<News>(yield* call(keptFiles.fromStored, news), {});
    if (conversationId && draft) yield* put(actions.draftChangedElsewhere(conversationId, draft));
  }

  /** Files of messages and notes that have been sent, and of drafts that are gone. */
  static *removeUnneeded(): Saga {
    const needed = JSON.stringify([yield* select(selectors.unsentContent), yield* select(notes.selectors.written)]);
    yield* call(keptFiles.sweep, (address) => needed.includes(address));
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.pickForDraft, DraftSagas.pickForDraft),
      queueBy(
        actions.addToDraft,
        ({ payload }) => payload.conversationId,
        withRequest(adding, {}, DraftSagas.addToDraft),
      ),
      every(actions.replaceInDraft, DraftSagas.replaceInDraft),
      every([actions.updateInputDraft, actions.updatePicturesDraft, actions.updateFilesDraft], DraftSagas.tellOthers),
      eventsOf(onOtherWindow, DraftSagas.follow),
      latest(app.actions.startApp, DraftSagas.removeUnneeded),
      every(app.actions.logout, () => keptFiles.clear()),
    );
  }
}
