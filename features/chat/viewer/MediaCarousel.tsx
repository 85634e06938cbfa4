import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImageFullScreen } from '@/common/components/media/ImageFullScreen';
import { VideoFullScreen } from '@/common/components/media/VideoFullScreen';
import { Pager } from '@/common/components/player/Pager';
import { usePager } from '@/common/components/player/usePager';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { useAppConfig } from '@/src/state/useAppConfig';
import * as conversation from '../data/conversation';
import { attachmentOf, createViewerPagesSelector, mediaTypeOf, type ViewerPage } from '../data/conversationMedia';
import * as conversations from '../data/conversations';
import { mediaOf } from '../data/types';
import { isUnsent } from '../messages/messageKind';
import type { Editing } from './useEdits';

type Shared = Editing & {
  /** Called when the user opens the details of an image or video. On return, the viewer reopens at that item. */
  onDetails: (id: string) => void;
};
type Props = Shared & { conversationId: string; openedId: string; inverted: boolean };

/** The pager starts with this many items on each side of the opened item, and adds more as the user nears an end. */
const PAGES_PER_SIDE = 12;
const EXTEND_THRESHOLD = 3;

/** A pager of a conversation's images and videos, oldest first unless `inverted`. Starts at `openedId`. */
export default function MediaCarousel({ conversationId, openedId, inverted, ...shared }: Props) {
  const dispatch = useAppDispatch();
  const [selectPages] = useState(createViewerPagesSelector);
  const newestFirst = useSelect(selectPages, conversationId);
  const [opened, setOpened] = useState(() => {
    const index = newestFirst.findIndex(({ id, key }) => id === openedId || key === openedId);
    return { key: newestFirst[Math.max(0, index)]?.key, index: Math.max(0, index) };
  });
  // A conversation may have thousands of media, so the pager gets only a range around the opened one.
  const [reach, setReach] = useState({ older: PAGES_PER_SIDE, newer: PAGES_PER_SIDE });
  const found = newestFirst.findIndex(({ key }) => key === opened.key);
  // If the opened item is deleted, the one in its place becomes the middle.
  const middle = found < 0 ? Math.max(0, Math.min(opened.index, newestFirst.length - 1)) : found;
  if (found !== opened.index && newestFirst.length > 0) setOpened({ key: newestFirst[middle]!.key, index: middle });
  const around = newestFirst.slice(Math.max(0, middle - reach.newer), middle + reach.older + 1);
  const pages = inverted ? around : around.toReversed();
  const oldestId = newestFirst.at(-1)?.id;

  const pager = usePager({
    pages,
    openAt: Math.max(
      0,
      pages.findIndex(({ key }) => key === opened.key),
    ),
    onRest({ page }) {
      const fromNewest = inverted ? page : pages.length - 1 - page;
      if (fromNewest < EXTEND_THRESHOLD) setReach((last) => ({ ...last, newer: last.newer + PAGES_PER_SIDE }));
      if (fromNewest >= pages.length - EXTEND_THRESHOLD)
        setReach((last) => ({ ...last, older: last.older + PAGES_PER_SIDE }));
    },
  });
  const isNearOldest = middle + reach.older >= newestFirst.length - 1;
  useEffect(() => {
    if (isNearOldest && oldestId) dispatch(conversations.actions.fetchAttachementsMessages(conversationId, oldestId));
  }, [isNearOldest, newestFirst.length, oldestId, conversationId, dispatch]);

  return (
    <View style={styles.screen}>
      <Pager
        pager={pager}
        renderPage={({ page, screen }) => (
          <MediaPage page={pages[page]!} isHidden={screen !== 0} onHold={pager.hold} {...shared} />
        )}
      />
    </View>
  );
}

type PageProps = Shared & { page: ViewerPage; isHidden: boolean; onHold: (isHeld: boolean) => void };

function MediaPage({ page: { id, key }, isHidden, onHold, edits, onEdited, onClose, onDetails }: PageProps) {
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const { allowDownloadVideos } = useAppConfig().config;
  const message = useSelect(conversations.selectors.messageById, id);
  const attachment = attachmentOf(message);
  if (!message || !attachment) return null;
  const { conversationId, user } = message;
  const media = mediaOf(attachment);
  const type = mediaTypeOf(attachment);
  const save = isUnsent(message)
    ? undefined
    : () =>
        dispatch(
          fileTransfer.actions.downloadMedia({ type, payload: { ...media, url: media.url ?? undefined } as never }),
        );
  /** Whether the image rotates with the device; the sender decides this. */
  const canTurn =
    !message.attachement &&
    (message.data.attachementOptions as { enableRotation?: boolean } | undefined)?.enableRotation === true;
  const shared = {
    source: { uri: media.url ?? media.uri },
    isHidden,
    owner: user,
    messageId: id,
    onClose: () => onClose(),
    showDetails: NavigationService.hasRoute('messageDetail')
      ? async (messageId: string, index?: number) => {
          if (!(await onClose())) return;
          onDetails(id);
          navigate('messageDetail', { messageId, conversationId, index });
        }
      : undefined,
  };
  if (type === 'video') return <VideoFullScreen {...shared} onDownload={allowDownloadVideos ? save : undefined} />;
  return (
    <ImageFullScreen
      {...shared}
      allowEdit
      allowRotation={canTurn}
      zoomParams={{ disableScroll: onHold }}
      onDownload={save}
      edited={edits[key]}
      onEdited={(picture) => onEdited(key, picture)}
      onSend={(picture) => {
        dispatch(conversation.actions.sendDirectMedia(conversationId, picture, attachment));
        void onClose(key);
      }}
    />
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: 'black' } });
