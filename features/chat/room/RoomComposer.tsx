import { View } from 'react-native';
import { useSelect } from '@/common/components/connected';
import * as me from '@/features/people/data/me';
import { getConversationByIdSelector } from '../data/conversations';
import { AttachementComponent } from '../messages/AttachementComponent';
import { EditNotice } from './EditNotice';
import { PictureTray } from './PictureTray';
import { RichMessageBar } from './RichMessageBar';
import { roomStyles } from './Room.styles';
import type { Composer } from './useComposer';

const findConversation = getConversationByIdSelector();
const NOBODY: readonly never[] = [];

/** Where the user writes, below what goes along with the text. */
export function RoomComposer({ conversationId, composer }: { conversationId: string; composer: Composer }) {
  const members = useSelect(findConversation, conversationId)?.users ?? NOBODY;
  const myId = useSelect(me.selectors.userId);
  const { editedId, repliedId, pictures } = composer;
  return (
    <RichMessageBar
      value={composer.input}
      onChange={composer.write}
      onSendPress={composer.post}
      showSend={composer.canSend}
      onPickPictures={composer.pickPictures}
      items={members.filter(({ userId }) => userId !== myId)}
      onBlur={composer.stopTyping}
      fieldRef={composer.field}
    >
      {editedId && <EditNotice messageId={editedId} onClose={composer.endSelection} />}
      {repliedId && (
        <View style={roomStyles.style.reply}>
          <AttachementComponent messageId={repliedId} onCancel={() => composer.replyTo(undefined)} />
        </View>
      )}
      {pictures.length > 0 && <PictureTray pictures={pictures} onRemove={composer.removePicture} />}
    </RichMessageBar>
  );
}
