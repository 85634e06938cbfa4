import { useContext, useEffect } from 'react';
import { Animated, Text, View } from 'react-native';
import { useAnimatedValue } from '@/common/components/hooks/useAnimatedValue';
import { useNativeDriver } from '@/platform/views/animation';
import { useLocalize } from '@/src/state/storeHooks';
import { ConversationItemConnected } from '../../messages/ConversationItemConnected';
import { messageInRoomStyles } from './MessageInRoom.styles';
import { RoomContext } from '../roomContext';
import { isRowOf, type Row } from './rows';

/** A message row, with the "unread" divider and the highlight after a jump. */
export function MessageInRoom({ row, isHighlighted }: { row: Row; isHighlighted: boolean }) {
  const { entries, isEditing, lastReadId, foundId, search, ...rest } = useContext(RoomContext);
  const { messageId, olderId, isNewest } = row;
  const isFound = foundId !== undefined && isRowOf(row, foundId);
  return (
    <>
      {olderId === lastReadId && <UnreadLine />}
      <ConversationItemConnected
        {...rest}
        allowReply
        messageId={messageId}
        lastMessageId={olderId}
        latestMessageId={isNewest ? messageId : null}
        isSelected={entries.some(({ id }) => isRowOf(row, id))}
        selectionMode={entries.length > 0}
        isMultiSelection={entries.length > 0 && !isEditing}
        isSearching={isFound}
        search={isFound ? search : undefined}
      />
      {isHighlighted && <Highlight />}
    </>
  );
}

function UnreadLine() {
  const t = useLocalize();
  const sheet = messageInRoomStyles.style;
  return (
    <View style={sheet.unread}>
      <View style={sheet.rule} />
      <Text style={sheet.unreadText}>{t('unread_messages')}</Text>
      <View style={sheet.rule} />
    </View>
  );
}

const FADE_MS = 1800;

/** A coloured overlay on a message that the user jumped to. Fades out. */
function Highlight() {
  const opacity = useAnimatedValue(1);
  useEffect(() => {
    const fade = Animated.timing(opacity, { toValue: 0, duration: FADE_MS, useNativeDriver });
    fade.start();
    return () => fade.stop();
  }, [opacity]);
  return <Animated.View pointerEvents="none" style={[messageInRoomStyles.style.mark, { opacity }]} />;
}
