import { Text, View } from 'react-native';
import type { BubbleProps } from './bubbleProps';
import { mediaStyles } from './media.styles';

type Tag = { title?: string | null };

/** A message with the topic tags that the user chose for a question to the question assistant (a chat bot). */
export function MessageTags({ attachement, isOwner }: BubbleProps) {
  const { tags } = (attachement ?? {}) as { tags?: readonly (Tag | null)[] };
  const sheet = mediaStyles.style;
  return (
    <View style={[sheet.tags, isOwner && sheet.ownTags]}>
      {(Array.isArray(tags) ? tags : []).map(
        (tag, index) =>
          tag?.title && (
            <Text key={index} style={sheet.tag}>
              {tag.title}
            </Text>
          ),
      )}
    </View>
  );
}
