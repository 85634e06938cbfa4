import type { ReactNode } from 'react';
import { Pressable, View } from 'react-native';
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
  const sheet = messageBubbleStyles.style;
  const frame = [sheet.bubble, isOwner && sheet.own, look && !message.messageParent && sheet[look], message.isSending && look !== 'picture' && sheet.sending];
  const content = (
    <MessageMenu value={menu}>
      {message.messageParent && <AttachementComponent message={message.messageParent} messageStyle isOwner={isOwner} />}
      {isForwarded(message) ? <View style={sheet.forwarded}>{children}</View> : children}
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
