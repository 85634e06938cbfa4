import { Text } from 'react-native';
import { bindPunctuation } from '@/src/core/typography';
import { MessageBubble } from './MessageBubble';
import { messageBubbleStyles } from './MessageBubble.styles';
import type { BubbleProps } from './bubbleProps';
import { RichText, usePartPress } from './RichText';
import { splitAtMatches, splitLinks } from './textParts';
import { useMessageMenu } from './useMessageMenu';

/** A text message. Its links and mentions can be pressed, except while search matches are highlighted. */
export function MessageText(props: BubbleProps) {
  const { message, text, isOwner, isSearching, search = '' } = props;
  const sheet = messageBubbleStyles.style;
  const pieces = isSearching ? splitAtMatches(text, search) : [text];
  // `richText` is the original text split into links and mentions, so it doesn't apply when a translation is shown.
  const written = (text === message.data.text && message.data.richText) || [{ type: 'text', value: text } as const];
  const pressOf = usePartPress();
  const parts = written.flatMap(splitLinks).map((part) => ({ part, press: pressOf(part) }));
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
              // Links ignore presses while the message menu is open: the long press must not also open a link.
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
