import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelect, useSend } from '@/common/components/connected';
import { ImageFullScreen } from '@/common/components/media/ImageFullScreen';
import { VideoFullScreen } from '@/common/components/media/VideoFullScreen';
import { Pager } from '@/common/components/player/Pager';
import { usePager } from '@/common/components/player/usePager';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppConfig } from '@/src/state/useAppConfig';
import * as conversation from '../data/conversation';
import { attachmentOf, createViewableIdsSelector, mediaTypeOf } from '../data/conversationMedia';
import * as conversations from '../data/conversations';
import { mediaOf } from '../data/types';

/** What the user has made of pictures and not sent, by the picture's id. */
export type Edits = Readonly<Record<string, string>>;

type Editing = {
  edits: Edits;
  onEdited: (id: string, picture: string) => void;
  /** Ends with false when the user stays. What they have just sent is not lost. */
  onClose: (sentId?: string) => Promise<boolean>;
  /** Has the viewer open again at this picture when the user comes back from its details. */
  onDetails: (id: string) => void;
};
type Props = Editing & { conversationId: string; openedId: string };

/** Pages on each side of the opened one, and how many join them when the user comes close to the last. */
const REACH = 12;
const CLOSE = 3;

/** The pictures and films of a conversation in the order in which they came, beginning with the opened one. */
export default function MediaCarousel({ conversationId, openedId, ...editing }: Props) {
  const send = useSend();
  const [selectIds] = useState(createViewableIdsSelector);
  const newestFirst = useSelect(selectIds, conversationId);
  // A conversation may hold thousands: the pager gets those around.
  const [reach, setReach] = useState({ older: REACH, newer: REACH });
  const middle = Math.max(0, newestFirst.indexOf(openedId));
  const ids = newestFirst.slice(Math.max(0, middle - reach.newer), middle + reach.older + 1).reverse();
  const opened = ids.indexOf(openedId);
  const oldestId = newestFirst.at(-1);

  const pager = usePager({
    pages: ids.map((key) => ({ key })),
    openAt: Math.max(0, opened),
    onRest({ page }) {
      if (page < CLOSE) setReach((last) => ({ ...last, older: last.older + REACH }));
      if (page >= ids.length - CLOSE) setReach((last) => ({ ...last, newer: last.newer + REACH }));
    },
  });
  const isNearOldest = middle + reach.older >= newestFirst.length - 1;
  useEffect(() => {
    if (isNearOldest && oldestId) send(conversations.actions.fetchAttachementsMessages(conversationId, oldestId));
  }, [isNearOldest, newestFirst.length, oldestId, conversationId, send]);

  return (
    <View style={styles.screen}>
      <Pager
        pager={pager}
        renderPage={({ page, screen }) => (
          <MediaPage id={ids[page]!} isHidden={screen !== 0} isOpened={ids[page] === openedId} onHold={pager.hold} {...editing} />
        )}
      />
    </View>
  );
}

type PageProps = Editing & { id: string; isHidden: boolean; isOpened: boolean; onHold: (isHeld: boolean) => void };

function MediaPage({ id, isHidden, isOpened, onHold, edits, onEdited, onClose, onDetails }: PageProps) {
  const send = useSend();
  const { navigate } = useRouter();
  const { allowDownloadVideos } = useAppConfig().config;
  const message = useSelect(conversations.selectors.messageById, id);
  const attachment = attachmentOf(message);
  if (!message || !attachment) return null;
  const { conversationId, user } = message;
  const media = mediaOf(attachment);
  const type = mediaTypeOf(attachment);
  const save = () => send(fileTransfer.actions.downloadMedia({ type, payload: { ...media, url: media.url ?? undefined } as never }));
  /** Whoever shares a picture that is made for it lets it turn with the phone. */
  const canTurn = !message.attachement && (message.data.attachementOptions as { enableRotation?: boolean } | undefined)?.enableRotation === true;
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
  if (type === 'video') return <VideoFullScreen {...shared} paused={!isOpened} onDownload={allowDownloadVideos ? save : undefined} />;
  return (
    <ImageFullScreen
      {...shared}
      allowEdit
      allowRotation={canTurn}
      zoomParams={{ disableScroll: onHold }}
      onDownload={save}
      edited={edits[id]}
      onEdited={(picture) => onEdited(id, picture)}
      onSend={(picture) => {
        send(conversation.actions.sendDirectMedia(conversationId, picture, attachment));
        void onClose(id);
      }}
    />
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: 'black' } });
