import { useState } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { DateText } from '@/common/components/text/DateText';
import { Icon, type IconName } from '@/common/components/icons/Icon';
import { ProfilePicture } from '@/common/components/people/ProfilePicture';
import * as me from '@/features/people/data/me';
import { splitText } from '@/src/core/splitText';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { createIsTypingSelector } from '../data/conversations';
import type { ChatConversation } from '../data/types';
import { type Preview, previewOf, typingText } from '../messagePreview';
import { useConversationDisplay } from '../useConversationDisplay';
import { priorityOf } from '../data/listing';
import { conversationCellStyles } from './ConversationCell.styles';
import { UnreadBadge } from './UnreadBadge';

/** Above this font scale, a conversation row hides the description, and the date may wrap below the title. */
const LARGE_FONT_SCALE = 1.3;

/** The content of a conversation row: title, last message, date and unread count. */
export function ConversationSummary({ conversation }: { conversation: ChatConversation }) {
  const t = useLocalize();
  const { title, pictures, presence } = useConversationDisplay(conversation);
  const { type, description, lastMessage, meMute, count = 0 } = conversation;
  const date = lastMessage?.date;
  const isLarge = useWindowDimensions().fontScale > LARGE_FONT_SCALE;
  const sheet = conversationCellStyles.style;
  return (
    <>
      <View style={sheet.texts}>
        <View style={[sheet.upper, isLarge && sheet.wrapped]}>
          <Text numberOfLines={1} style={sheet.title}>
            {title || t('conversation_alone')}
          </Text>
          {Boolean(date) && <DateText value={date} size="medium" style={[sheet.date, isLarge && sheet.wrappedDate]} />}
        </View>
        {Boolean(description) && type !== 'ASK' && !isLarge && (
          <Text numberOfLines={1} style={sheet.description}>
            {description}
          </Text>
        )}
        <View style={sheet.lower}>
          <LastMessage conversation={conversation} />
          {meMute && <Mark icon="mute" label={t('conversation_muted')} />}
          {priorityOf(conversation) !== 0 && <Mark icon="pin" label={t('conversation_pinned')} />}
          <UnreadBadge count={count} isMuted={Boolean(meMute)} />
        </View>
      </View>
      <ProfilePicture pictures={pictures} userStatus={presence} borderColor="white" />
    </>
  );
}

const Mark = ({ icon, label }: { icon: IconName; label: string }) => (
  <View role="img" aria-label={label}>
    <Icon icon={icon} size={12} style={conversationCellStyles.style.mark} />
  </View>
);

/** A one-line preview of the last message, or the typing indicator. */
function LastMessage({
  conversation: { conversationId, type, lastMessage, users },
}: {
  conversation: ChatConversation;
}) {
  const t = useLocalize();
  const myId = useSelect(me.selectors.userId);
  const [selectTyping] = useState(createIsTypingSelector);
  const isTyping = useSelect(selectTyping, conversationId).length > 0 && type !== 'ASK';
  const isUnread = Boolean(lastMessage) && !lastMessage?.read && lastMessage?.user?.userId !== myId;
  const sheet = conversationCellStyles.style;

  let preview: Preview = previewOf(t, lastMessage, users);
  if (type === 'ASK') preview = { text: t('your_last_question') };
  else if (isTyping) preview = { text: typingText(t, type === 'GROUP') };
  const look = [sheet.preview, isUnread && sheet.unread, isTyping && sheet.typing];
  return (
    <View style={sheet.message}>
      {lastMessage?.resend && (
        <View role="img" aria-label={t('conversation_not_sent')}>
          <Icon icon="info" size={14} style={sheet.failed} />
        </View>
      )}
      {preview.icon && <Icon icon={preview.icon} size={12} style={isUnread ? sheet.unreadGlyph : sheet.glyph} />}
      <Text numberOfLines={1} style={look}>
        {splitText(preview.text, 200)[0].replace(/\s+/g, ' ')}
      </Text>
    </View>
  );
}
