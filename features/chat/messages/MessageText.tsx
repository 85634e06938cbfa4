import { Text } from 'react-native';
import { bindPunctuation } from '@/src/core/typography';
import { MessageBubble } from './MessageBubble';
import { messageBubbleStyles } from './MessageBubble.styles';
import type { BubbleProps } from './bubbleProps';
import { RichText, usePartPress } from './RichText';
import { cutAtHits, cutLinks } from './textParts';
import { useMessageMenu } from './useMessageMenu';

/** A message in words, with its links and mentions, or with what the user searches for. */
export function MessageText(props: BubbleProps) {
  const { message, text, isOwner, isSearching, search = '' } = props;
  const sheet = messageBubbleStyles.style;
  const pieces = isSearching ? cutAtHits(text, search) : [text];
  // The parts were cut from the text as it was sent, which for a text of the system is a key.
  const written = (text === message.data.text && message.data.richText) || [{ type: 'text', value: text } as const];
  const pressOf = usePartPress();
  const parts = written.flatMap(cutLinks).map((part) => ({ part, press: pressOf(part) }));
  const menu = useMessageMenu(
    'text',
    props,
    parts.flatMap(({ part, press }) => (press ? { label: part.value, press } : [])),
  );
  return (
    <MessageBubble {...props} menu={menu}>
      <Text style={[sheet.text, isOwner && sheet.ownText]}>
        {pieces.length > 1
          ? pieces.flatMap((piece, index) => [
              index > 0 && (
                <Text key={index} style={isOwner ? sheet.ownHit : sheet.hit}>
                  {search.toUpperCase()}
                </Text>
              ),
              bindPunctuation(piece),
            ])
          : parts.map(({ part, press }, index) => (
              // The press that has opened the menu does nothing else when it ends.
              <RichText
                key={index}
                {...{ part, isOwner }}
                onPress={menu.isOpen ? undefined : press}
                onLongPress={menu.open}
              />
            ))}
      </Text>
    </MessageBubble>
  );
}
