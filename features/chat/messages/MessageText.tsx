import { Text } from 'react-native';
import { MessageBubble } from './MessageBubble';
import { messageBubbleStyles } from './MessageBubble.styles';
import type { BubbleProps } from './bubbleProps';
import { RichText } from './RichText';
import { cutAtHits, cutLinks, isEmojiOnly } from './textParts';
import { useMessageMenu } from './useMessageMenu';

/** A message in words, with its links and mentions, or with what the user searches for. */
export function MessageText(props: BubbleProps) {
  const { message, text, isOwner, isSearching, search = '' } = props;
  const menu = useMessageMenu('text', props);
  const sheet = messageBubbleStyles.style;
  const pieces = isSearching ? cutAtHits(text, search) : [text];
  // The parts were cut from the text as it was sent, which for a text of the system is a key.
  const parts = (text === message.data.text && message.data.richText) || [{ type: 'text', value: text } as const];
  const isLarge = isEmojiOnly(text);
  return (
    <MessageBubble {...props} menu={menu} look={isLarge ? 'emoji' : undefined}>
      <Text style={[sheet.text, isLarge && sheet.largeText, isOwner && sheet.ownText]}>
        {pieces.length > 1
          ? pieces.flatMap((piece, index) => [
              index > 0 && (
                <Text key={index} style={isOwner ? sheet.ownHit : sheet.hit}>
                  {search.toUpperCase()}
                </Text>
              ),
              piece,
            ])
          : parts.flatMap(cutLinks).map((part, index) => <RichText key={index} {...{ part, isOwner, menu }} />)}
      </Text>
    </MessageBubble>
  );
}
