/*
 * Renders the footer of a feed card: an optional `FeedBar`, then a touchable area with the last
 * comment and a link line, which opens the comments screen for the document. `CommentFlowItem`
 * picks the comment and the link text from the document, and `Comment` unpacks the stored message
 * for display. The count comes from the comments state, with the document's own number handed in
 * as a fallback.
 */
import { Text, View } from 'react-native';
import { DateText } from '@/common/components/text/DateText';
import { FeedBar } from '@/common/components/documents/FeedBar';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as comments from '@/features/content/data/comments';
import type { LastComment, Thumb } from '@/features/content/data/types';
import { AppConstants } from '@/src/core/constants';
import { parseJson } from '@/src/core/parseJson';
import { useRouter } from '@/src/services/navigation/useRouter';
import { feedItemStyles } from './FeedItem.styles';
import { ShortText } from '@/common/components/text/ShortText';
import { useLocalize, useSelect } from '@/src/state/storeHooks';

/**
 * The like and bookmark flags act only through `FeedBar`, so they have no effect when
 * `hideFeedbar` is set. They default to hidden, and a caller has to pass false to show them.
 */
type Props = { data: Thumb; hideFeedbar?: boolean; useLimit?: boolean; hideLike?: boolean; hideBookmark?: boolean };

/** Shown below a card: its last comment, and a link to the comments screen. */
export function CommentFlowItem({
  data,
  hideFeedbar = false,
  useLimit = false,
  hideLike = true,
  hideBookmark = true,
}: Props) {
  const t = useLocalize();
  const { deepNavigate } = useRouter();
  const { docId, updateDate, title } = data;
  const count = useSelect(comments.selectors.count, docId, data.all?.comment ?? 0);
  const last = data.comments?.message;
  const sheet = feedItemStyles.style;
  // The wording depends on whether the document has a last message, not on `count`. A count of 0
  // is passed to the text as a blank, so no "0" appears in it.
  const link = data.comments?.lastMessageId ? 'comments_see_all' : 'comments_start_discussion';
  return (
    <View>
      {!hideFeedbar && <FeedBar docId={docId} date={updateDate} hideLike={hideLike} hideBookmark={hideBookmark} />}
      <Touchable
        onPress={() =>
          deepNavigate('comments', { docId, title: 'comments_header_title', titleComplement: { documentName: title } })
        }
        style={[sheet.comment, hideFeedbar && sheet.line]}
      >
        {last && <Comment comment={last} lines={useLimit ? 2 : undefined} />}
        <Text style={sheet.link}>{t(link, { nb_of_comments: count || '' })}</Text>
      </Touchable>
    </View>
  );
}

/**
 * `lines` cuts the text to that many lines; undefined shows it in full.
 */
function Comment({ comment: { user, date, data }, lines }: { comment: LastComment; lines?: number }) {
  const t = useLocalize();
  // The message body is JSON in a string, and its fields are typed `unknown` because its content
  // is not guaranteed. Hence the checks below: text is shown only if it is a non-empty string, so
  // a message with just an image shows the image label alone.
  const { text, attachement } = parseJson<{ text?: unknown; attachement?: unknown }>(data, {});
  // A comment without a user or profile still renders. `||` lets an empty `pic` fall back to the
  // default picture too, which `??` would not.
  const { pic, firstName = '', lastName = '' } = user?.profile ?? {};
  const sheet = feedItemStyles.style;
  return (
    <>
      <View style={sheet.head}>
        <ImageOpti source={{ uri: pic || AppConstants.DEFAULT_PROFILE }} format="profile" style={sheet.face} />
        <ShortText style={sheet.name}>{`${firstName} ${lastName}`}</ShortText>
        <DateText value={date} size="small" />
      </View>
      {Boolean(attachement) && (
        <View style={sheet.attachment}>
          <Icon icon="image" size={16} style={sheet.attachmentGlyph} />
          <Text style={sheet.attachmentText}>{t('chat_image_message')}</Text>
        </View>
      )}
      {typeof text === 'string' && text !== '' && (
        <Text numberOfLines={lines} style={sheet.text}>
          {text}
        </Text>
      )}
    </>
  );
}
