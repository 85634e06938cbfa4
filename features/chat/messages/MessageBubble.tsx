import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { Icon } from '@/common/components/Icon';
import { MessageMenu } from '@/common/components/popover/messageMenu';
import { AttachementComponent } from './AttachementComponent';
import { messageBubbleStyles } from './MessageBubble.styles';
import { isForwarded } from './messageKind';
import type { BubbleProps } from './bubbleProps';
import type { useMessageMenu } from './useMessageMenu';

type Props = Pick<BubbleProps, 'message' | 'isOwner' | 'label'> & {
  menu: ReturnType<typeof useMessageMenu>;
  /** Pictures reach nearly to the edge, stickers stand by themselves. */
  look?: 'picture' | 'sticker';
  children: ReactNode;
};

/** What every kind of message stands in: on its author's side, below the message that it answers, with its menu. */
export function MessageBubble({ message, isOwner, label, menu, look, children }: Props) {
  const t = useLocalize();
  const sheet = messageBubbleStyles.style;
  const colour = isOwner && sheet.ownText;
  const frame = [sheet.bubble, isOwner && sheet.own, look && !message.messageParent && sheet[look], message.isSending && look !== 'picture' && sheet.sending];
  const content = (
    <MessageMenu value={menu}>
      {message.messageParent && <AttachementComponent message={message.messageParent} messageStyle isOwner={isOwner} />}
      {isForwarded(message) && (
        <View style={[sheet.forwarded, look === 'picture' && sheet.aboutPicture]}>
          <Icon icon="transfer" size={12} style={[sheet.icon, colour]} />
          <Text style={[sheet.forwardedText, colour]}>{t('messages_forwarded')}</Text>
        </View>
      )}
      {children}
    </MessageMenu>
  );
  return (
    <>
      <Pressable {...menu.target} role="article" aria-label={label} delayLongPress={500} style={({ pressed }) => [frame, pressed && sheet.pressed]}>
        {content}
      </Pressable>
      {menu.draw(<View style={[frame, sheet.copy]}>{content}</View>)}
    </>
  );
}
