import { Text, View } from 'react-native';
import { Loader } from '@/common/components/page/Loader';
import { Notice } from '@/common/components/page/Notice';
import { ProfilePicture } from '@/common/components/people/ProfilePicture';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { findConversation, selectors } from '../../data/conversations';
import { NEW_CONVERSATION } from '../../data/manageConversations';
import { useConversationDisplay } from '../../useConversationDisplay';
import { emptyRoomStyles } from './EmptyRoom.styles';

/** A room without messages: none yet, still loading, offline, or the server refused to create the conversation. */
export function EmptyRoom({ conversationId }: { conversationId: string }) {
  const t = useLocalize();
  const conversation = useSelect(findConversation, conversationId);
  const isLoaded = !useSelect(selectors.hasOlderMessages, conversationId);
  const { title, pictures } = useConversationDisplay(conversation);
  const isConnected = useSelect(network.selectors.isConnected);
  const sheet = emptyRoomStyles.style;
  const { fail } = useSelect(app.selectors.request, NEW_CONVERSATION);
  // Offline, this is the outcome of an earlier request: the next one starts when the network returns.
  const isRefused = conversationId === '' && isConnected && fail;
  if (isRefused) return <Notice icon="chat" text="conversation_refused" />;
  if (!isLoaded && isConnected) return <Loader size="large" style={sheet.place} />;
  return (
    <View style={sheet.place}>
      <ProfilePicture pictures={pictures} containerStyle={sheet.picture} borderColor="white" />
      <Text style={sheet.title}>{title}</Text>
      <Text style={sheet.text}>{t(isLoaded ? 'no_messages_yet' : 'messages_offline')}</Text>
    </View>
  );
}
