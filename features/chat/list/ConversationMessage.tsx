import { memo } from 'react';
import { Text, View } from 'react-native';
import { DateText } from '@/common/components/text/DateText';
import { Icon } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as me from '@/features/people/data/me';
import { getFullName } from '@/src/core/getFullName';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { createMessageByIdSelector, findConversation } from '../data/conversations';
import { messageText } from '../data/messageText';
import { getIcon } from '../messagePreview';
import { useConversationDisplay } from '../useConversationDisplay';
import { conversationSearchStyles } from './ConversationSearch.styles';
import { splitAroundMatch } from './splitAroundMatch';

type Props = { messageId: string; search: string; onPress: (messageId: string, conversationId: string) => void };

const selectMessage = createMessageByIdSelector();

/** A search result row for one message. */
export const ConversationMessage = memo(function MessageHit({ messageId, search, onPress }: Props) {
  const t = useLocalize();
  const message = useSelect(selectMessage, messageId);
  const conversation = useSelect(findConversation, message?.conversationId);
  const { title } = useConversationDisplay(conversation);
  const myId = useSelect(me.selectors.userId);
  if (!message) return null;
  const { user, date, reference, data, conversationId } = message;
  const isOwn = user?.userId === myId;
  const author = isOwn ? t('you') : getFullName(user);
  const icon = reference?.type ? getIcon(reference.type) : undefined;
  const [before, hit, after] = splitAroundMatch(reference?.title || messageText(t, data), search.trim());
  const sheet = conversationSearchStyles.style;
  return (
    <Touchable onPress={() => onPress(messageId, conversationId)} style={sheet.message}>
      <View style={sheet.head}>
        <Text numberOfLines={1} style={sheet.author}>
          {isOwn || conversation?.type === 'GROUP' ? `${author} · ${title}` : author}
        </Text>
        {Boolean(date) && <DateText value={date} size="medium" style={sheet.date} />}
      </View>
      <View style={sheet.line}>
        {icon && <Icon icon={icon} size={14} style={sheet.glyph} />}
        <Text numberOfLines={2} style={sheet.text}>
          {before}
          <Text style={sheet.hit}>{hit}</Text>
          {after}
        </Text>
      </View>
    </Touchable>
  );
});
