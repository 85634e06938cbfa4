import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { MessageMenu } from '@/common/components/popover/messageMenu';
import { useLocalize } from '@/src/state/storeHooks';
import { AttachementComponent } from './AttachementComponent';
import { messageBubbleStyles } from './MessageBubble.styles';
import { isForwarded, isStandalone } from './messageKind';
import type { BubbleProps } from './bubbleProps';
import type { useMessageMenu } from './useMessageMenu';

type Props = Pick<BubbleProps, 'message' | 'isOwner' | 'label'> & {
  menu: ReturnType<typeof useMessageMenu>;
  /** The kind of content in the bubble, which decides how it is framed. */
  look?: 'file' | 'gallery' | 'picture' | 'sticker';
  /** Text that was sent with an image, video or gallery. */
  caption?: string;
  children: ReactNode;
};

/** The caption above an image or gallery. Hidden from screen readers: the bubble's label includes it. */
function renderOptionalMessage(text: string, isOwner: boolean) {
  const sheet = messageBubbleStyles.style;
  return (
    <Text aria-hidden style={[sheet.caption, isOwner && sheet.ownCaption]}>
      {text}
    </Text>
  );
}

/** The bubble around a message: aligned by author, with the quoted message and the long-press menu. */
export function MessageBubble({ message, isOwner, label, menu, look, caption, children }: Props) {
  const t = useLocalize();
  const sheet = messageBubbleStyles.style;
  const colour = isOwner && sheet.ownText;
  const showsForwarded = isForwarded(message);
  const isMedium = look === 'gallery' || look === 'picture';
  const isAlone = (look === 'picture' || look === 'sticker') && isStandalone(message);
  const frame = [
    sheet.bubble,
    isOwner && sheet.own,
    look === 'file' && sheet.file,
    isMedium && sheet.aroundMedium,
    isAlone && sheet.alone,
    message.isSending && !isMedium && sheet.sending,
  ];
  const content = (
    <MessageMenu value={menu}>
      {message.messageParent && <AttachementComponent message={message.messageParent} messageStyle isOwner={isOwner} />}
      {showsForwarded ? (
        <View>
          <View style={[sheet.bar, isMedium && sheet.barOfMedium]} />
          <View style={[sheet.forwarded, isMedium && sheet.aboveMedium]}>
            <Icon icon="transfer" size={12} style={[sheet.icon, colour]} />
            <Text style={[sheet.forwardedText, colour]}>{t('messages_forwarded')}</Text>
          </View>
          {children}
        </View>
      ) : (
        children
      )}
    </MessageMenu>
  );
  return (
    <>
      {caption ? renderOptionalMessage(caption, isOwner) : null}
      <Pressable
        {...menu.target}
        role="article"
        aria-label={label}
        delayLongPress={500}
        style={({ pressed }) => [frame, pressed && sheet.pressed]}
      >
        {content}
      </Pressable>
      {menu.renderPopover(<View style={[frame, sheet.copy]}>{content}</View>)}
    </>
  );
}
