import { describeEdited } from '@/features/media/data/dataUri';
import { persistPickedFile } from '@/features/media/data/persistPickedFile';
import { showDocumentPicker, showImagePicker } from '@/features/media/data/pickMedia';
import type { UploadedMedia } from '@/features/media/data/uploadedMedia';
import { keptFiles } from '@/platform/storage/keptFiles';
import { onOtherTab, broadcastToOtherTabs } from '@/platform/system/browserTabs';
import { images, shrinkPickedFile } from '@/platform/media/images';
import { success } from '@/src/core/callResult';
import { parseJson } from '@/src/core/parseJson';
import { call, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, eventsOf, queueBy, type Saga, watch } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';
import * as appConfig from '@/src/state/appConfig';
import * as i18nState from '@/src/state/i18nState';
import { actions, selectors } from './conversations';
import type { Draft } from './types';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
type DraftBroadcast = { conversationId?: string; draft?: Draft };

/** Images in messages: sharp on any phone, and a tenth the size of a camera photo. */
const IMAGE_LIMIT = { maxSide: 2048, quality: 0.85 };

/** The key of the loading state while picked files are being scaled down and copied into a conversation's draft. */
export const addToDraftRequest = (conversationId: string, kind: Request<'addToDraft'>['payload']['kind']) =>
  `add ${kind} ${conversationId}`;
const adding = ({ payload }: Request<'addToDraft'>) => addToDraftRequest(payload.conversationId, payload.kind);

/** Manages composer drafts: syncs them between browser tabs and keeps their files until they are sent. */
export class DraftSagas {
  static *pickForDraft({ payload: { conversationId, kind } }: Request<'pickForDraft'>): Saga {
    const { allowVideos: withVideos } = yield* select(appConfig.selectors.appConfig);
    const t = yield* select(i18nState.selectors.translator);
    // The images are scaled down in `addToDraft`, which takes seconds for large ones, while the room shows a spinner.
    const picked =
      kind === 'draftPictures'
        ? yield* call(showImagePicker, { multiple: true, withVideos, maxSide: null }, 'launchImageLibrary', t)
        : yield* call(async () => {
            const file = await showDocumentPicker();
            return file.ok ? success([file.data]) : file;
          });
    const limit = kind === 'draftPictures' ? IMAGE_LIMIT : undefined;
    if (picked.ok) yield* put(actions.addToDraft(conversationId, kind, picked.data, limit));
    else if (picked.error !== 'canceled')
      yield* put(app.actions.requestSetBannerConfig({ type: 'error', text: 'upload_failed' }));
  }

  /** Adds picked files to the draft, even if the user has left the room meanwhile. Skips duplicates. */
  static *addToDraft({ payload: { conversationId, kind, picked, limit } }: Request<'addToDraft'>): Saga {
    const update = kind === 'draftPictures' ? actions.updatePicturesDraft : actions.updateFilesDraft;
    for (const media of picked) {
      const kept = yield* call(persistPickedFile, limit ? yield* call(shrinkPickedFile, media, limit) : media);
      const held = ((yield* select(selectors.draft, conversationId))?.[kind] ?? []) as readonly UploadedMedia[];
      const isDuplicate = media.source !== undefined && held.some(({ source }) => source === media.source);
      if (kept && !isDuplicate) yield* put(update([...held, kept], conversationId));
    }
  }

  /** Replaces a draft image with its edited version. Keeps the original if the edited file cannot be written. */
  static *replaceInDraft({ payload: { conversationId, uri, edited } }: Request<'replaceInDraft'>): Saga {
    const find = function* () {
      return ((yield* select(selectors.draft, conversationId))?.draftPictures ?? []) as readonly UploadedMedia[];
    };
    const picture = (yield* find()).find((each) => each.uri === uri);
    if (!picture) return;
    const description = describeEdited(edited, { ...picture, name: picture.fileName ?? picture.name });
    const kept = yield* call(persistPickedFile, { ...picture, uri: edited, fileName: undefined, ...description });
    if (!kept) return;
    // Measure the edited image again: cropping and rotating change its dimensions.
    const { width, height } = (yield* call(images.sizeOf, kept.uri)) ?? {};
    const replacement = { ...kept, width, height, fileSize: undefined, size: undefined, source: undefined };
    const draftPictures = (yield* find()).map((each) => (each.uri === uri ? replacement : each));
    yield* put(actions.updatePicturesDraft(draftPictures, conversationId));
  }

  /** Sends the changed draft to the app's other browser tabs, so that all tabs show the same draft. */
  static *broadcastDraft({ payload: { conversationId } }: Request<'updateInputDraft'>): Saga {
    const draft = (yield* select(selectors.draft, conversationId)) ?? {};
    broadcastToOtherTabs(keptFiles.toStored(JSON.stringify({ conversationId, draft } satisfies DraftBroadcast)));
  }

  static *applyBroadcast(broadcast: string): Saga {
    const { conversationId, draft } = parseJson<DraftBroadcast>(yield* call(keptFiles.fromStored, broadcast), {});
    if (conversationId && draft) yield* put(actions.draftChangedElsewhere(conversationId, draft));
  }

  static *loop(): Saga {
    yield* watch(
      every(actions.pickForDraft, DraftSagas.pickForDraft),
      queueBy(
        actions.addToDraft,
        ({ payload }) => payload.conversationId,
        withRequest(adding, {}, DraftSagas.addToDraft),
      ),
      every(actions.replaceInDraft, DraftSagas.replaceInDraft),
      every(
        [actions.updateInputDraft, actions.updatePicturesDraft, actions.updateFilesDraft],
        DraftSagas.broadcastDraft,
      ),
      eventsOf(onOtherTab, DraftSagas.applyBroadcast),
    );
  }
}
