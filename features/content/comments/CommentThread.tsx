import { useState } from 'react';
import { Text, View } from 'react-native';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useLocalize } from '@/src/state/storeHooks';
import { type CommentRecord, keyOfComment } from '../data/commentRecord';
import { CommentItem } from './CommentItem';
import { commentsStyles } from './comments.styles';

type Props = { docId: string; comment: CommentRecord; onReply: (comment: CommentRecord) => void };

/** A comment with its newest reply. A press expands the older replies. */
export function CommentThread({ docId, comment, onReply }: Props) {
  return (
    <CommentItem docId={docId} item={comment} onReply={() => onReply(comment)}>
      {comment.children && <SubComments docId={docId} items={comment.children} />}
    </CommentItem>
  );
}

function SubComments({ docId, items }: { docId: string; items: readonly CommentRecord[] }) {
  const t = useLocalize();
  const [isExpanded, setExpanded] = useState(false);
  const sheet = commentsStyles.style;
  return (
    <View style={sheet.answers}>
      {items.length > 1 && (
        <Touchable onPress={() => setExpanded(!isExpanded)}>
          <Text style={sheet.more}>
            {t(isExpanded ? 'comments_hide_children' : 'comments_see_children', { nb_of_comments: items.length - 1 })}
          </Text>
        </Touchable>
      )}
      {(isExpanded ? items : items.slice(-1)).map((answer) => (
        <CommentItem key={keyOfComment(answer)} docId={docId} item={answer} />
      ))}
    </View>
  );
}
