import { memo, useState } from 'react';
import { Text, View } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { useLocalize } from '@/common/components/connected';
import { DateText } from '@/common/components/DateText';
import { ImageOpti } from '@/common/components/ImageOpti';
import { Touchable } from '@/common/components/Touchable';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import type { ChatReference, ChatUser } from '../data/types';
import { previewOf } from '../messagePreview';
import { messageRowStyles } from './MessageRow.styles';
import { createRowSelector, type RowInputs } from './rowState';
import type { MessageAction } from './selection';

/** The message that the composer answers. */
export type ReplyTarget = { messageId: string; backEndId: string | null };

export type MessageRowProps = RowInputs & {
  conversationTitle?: string | null;
  conversationReference?: ChatReference | null;
  /** This message is marked. */
  isSelected?: boolean;
  /** Some message is marked: presses mark and nothing else. */
  selectionMode?: boolean;
  /** Several messages can be marked; otherwise the marked one is being edited. */
  isMultiSelection?: boolean;
  /** Set for the message that a search has led to. */
  isSearching?: boolean;
  search?: string;
  /** Lets the user drag the message aside to answer it. */
  allowReply?: boolean;
  handleReply?: (target: ReplyTarget) => void;
  handleSelect?: (id: string, action?: MessageAction, text?: string, isOwner?: boolean) => void;
  /** Opens the pictures of the conversation full screen, at this message. */
  setImageFull?: (messageId: string | null) => void;
  onUserPress?: (userId: string) => void;
  onSuggestionPress?: (suggestion: unknown) => void;
};

/** One message with all that stands around it. It is drawn again only when something that it shows has changed. */
export const MessageRow = memo(function MessageRow(props: MessageRowProps) {
  const [select] = useState(createRowSelector);
  const row = useSelector((state: Parameters<typeof select>[0]) => select(state, props), shallowEqual);
  const t = useLocalize();
  const sheet = messageRowStyles.style;
  if (!row || (row.message.reference && !row.message.reference.type)) return null;
  const { message, author, isOwner, hasHead, isClose } = row;
  return (
    <View style={[sheet.row, isClose && sheet.close, props.isSelected && sheet.selected]}>
      <View style={sheet.line}>
        {!isOwner && <Portrait author={hasHead ? author : undefined} onPress={props.onUserPress} />}
        <View style={sheet.column}>
          {hasHead && (
            <View style={[sheet.head, isOwner && sheet.ownHead]}>
              {!isOwner && (
                <Text numberOfLines={1} style={sheet.name}>
                  {getFullName(author)}
                </Text>
              )}
              <DateText value={message.sortDate} reactive style={sheet.time} />
            </View>
          )}
          <View style={[sheet.bubble, isOwner && sheet.ownBubble]}>
            <Text style={[sheet.text, isOwner && sheet.ownText]}>{previewOf(t, message).text}</Text>
          </View>
        </View>
      </View>
    </View>
  );
});

type PortraitProps = { author?: ChatUser | null; onPress?: (userId: string) => void };

/** The author's picture, or its empty place beside the messages that follow. */
function Portrait({ author, onPress }: PortraitProps) {
  const sheet = messageRowStyles.style;
  if (!author) return <View style={sheet.picture} />;
  const uri = author.profile?.pic || AppConstants.DEFAULT_PROFILE;
  return (
    <Touchable accessibilityLabel={getFullName(author)} disabled={!onPress} onPress={() => onPress?.(author.userId)} style={sheet.picture}>
      <ImageOpti source={{ uri }} format="profile" style={{ width: '100%', height: '100%' }} />
    </Touchable>
  );
}
