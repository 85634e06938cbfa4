import { Text, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { useAppDispatch } from '@/src/state/storeHooks';
import type { BubbleProps } from './bubbleProps';
import { contentOf, isUnsent, shownText } from './messageKind';
import { MessageKinds } from './MessageKinds';
import { messageRowStyles } from './MessageRow.styles';
import { ReplySwipe } from './ReplySwipe';

type Props = Omit<BubbleProps, 'text' | 'onDownload'> & {
  /** The current user's first name, for texts that greet them. */
  firstName?: string | null;
  canSwipe: boolean;
  /** Disables swipe-to-reply while messages are selected or being edited. */
  isLocked: boolean;
  /** State of the selection checkbox; undefined hides it. */
  mark?: 'empty' | 'chosen';
};

/** Renders a message's content with the component for its kind. */
export function MessageBody({ firstName, canSwipe, isLocked, mark, ...props }: Props) {
  const dispatch = useAppDispatch();
  const { message, t, isOwner, config, replyToMessage } = props;
  const { messageId, backEndId } = message;
  const content = contentOf(message);
  if (!content) return null;
  const { kind, ...parts } = content;
  const Kind = MessageKinds[kind];
  // An unsent attachment has no URL to download from.
  const canDownload =
    parts.attachement && !isUnsent(message) && (kind !== 'MessageVideo' || config.allowDownloadVideos);
  const download = () => {
    const { url, uri, name, mime } = parts.attachement ?? {};
    const payload = { url: url ?? uri ?? undefined, name: name ?? undefined, mime: mime ?? undefined };
    dispatch(fileTransfer.actions.downloadMedia({ type: parts.messageType, payload }));
  };
  const sheet = messageRowStyles.style;
  const body = (
    <>
      <Kind
        {...props}
        {...parts}
        text={shownText(t, message, firstName)}
        onDownload={canDownload ? download : undefined}
      />
      {message.isUpdated && message.data.text && (
        <Text style={[sheet.modified, isOwner && sheet.own]}>{t('message_modified')}</Text>
      )}
    </>
  );
  if (!canSwipe) return body;
  const circle = mark && (
    <View style={[sheet.circle, isOwner && sheet.ownCircle, mark === 'chosen' && sheet.chosen]}>
      {mark === 'chosen' && <Icon icon="ok" size={12} style={sheet.tick} />}
    </View>
  );
  return (
    <ReplySwipe enabled={!isLocked} onReply={() => replyToMessage({ messageId, backEndId })} beside={circle}>
      {body}
    </ReplySwipe>
  );
}
