import { LegendList } from '@legendapp/list/react-native';
import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AboutDocument } from '@/common/components/documents/AboutDocument';
import { GiphyCommentSlot } from '@/common/components/media/GiphySlot';
import { MessageBar } from '@/common/components/messages/MessageBar';
import { Page } from '@/common/components/page/Page';
import { ListPlaceholder, usePullToRefresh } from '@/common/components/lists/PagedList';
import { useFieldAfterMenu } from '@/common/components/popover/useFieldAfterMenu';
import { RefreshControl } from '@/common/components/lists/RefreshControl';
import { TextReplyPreview } from '@/common/components/messages/TextReplyPreview';
import { useMe } from '@/features/people/data/useMe';
import { KeyboardSpace } from '@/platform/keyboard/KeyboardSpace';
import { listKeyboardProps } from '@/platform/keyboard/listKeyboardProps';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { AppConstants } from '@/src/core/constants';
import type { TextParams } from '@/src/core/translate';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { commentForm, commentFormKey } from '../data/commentChanges';
import { type CommentRecord, keyOfComment, readComment } from '../data/commentRecord';
import { actions, commentsRequest } from '../data/comments';
import { selectors as unsentComments } from '../data/unsentComments';
import { useComments } from '../data/useComments';
import { commentsStyles } from './comments.styles';
import { CommentThread } from './CommentThread';
import { UnsentImage, UnsentText } from './Unsent';
import { useCommentField } from './useCommentField';
import { useScrollToSent } from './useScrollToSent';

/** Estimated row height, in points. */
const COMMENT_HEIGHT = 80;
const EMPTY = { icon: 'comment', text: 'comments_placeholder_title', hint: 'comments_placeholder_subtitle' } as const;
const GONE = { icon: 'document', text: 'document_gone' } as const;

/** A document's comments, with the newest at the bottom, next to the input. */
export default function CommentsScreen({
  route: { params },
}: ScreenProps<{ docId?: string; title?: string; titleComplement?: TextParams }>) {
  const docId = String(params?.docId ?? '');
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const { messagesByDocId: comments, flatMessages } = useComments(docId);
  const state = useSelect(app.selectors.listState, commentsRequest(docId), true);
  const isGone = useSelect(app.selectors.isGone, commentsRequest(docId));
  const [answered, setReplyTo] = useState<CommentRecord>();
  // The comment that the user is replying to. Undefined once that comment is deleted.
  const replyTo = comments?.find(({ messageId }) => messageId !== undefined && messageId === answered?.messageId);
  const load = () => dispatch(actions.loadComments(docId));
  const { isRefreshing, refresh } = usePullToRefresh(state, load);
  useEffect(() => {
    if (docId) dispatch(actions.loadComments(docId));
  }, [docId, dispatch]);

  const unsentId = useSelect(unsentComments.unsentReplyParentId, docId);
  const unsent = comments?.find(({ messageId }) => messageId !== undefined && messageId === unsentId);
  const hasText = useSelect(commentForm.written, commentFormKey(docId)) !== undefined;
  const [noticedId, setNoticedId] = useState<string>();
  // True if opening the unsent reply would replace what the user is writing.
  const isBusy = unsent && unsent !== replyTo && (replyTo !== undefined || hasText);
  // Reopen an unsent reply, e.g. after a restart, but only once: the user may close it.
  if (unsent?.messageId !== noticedId && !isBusy) {
    setNoticedId(unsent?.messageId);
    if (unsent) setReplyTo(unsent);
  }

  const sheet = commentsStyles.style;
  const rows = (comments ?? []).toReversed();
  const list = useScrollToSent(rows, flatMessages);
  return (
    <Page title={t(params?.title ?? 'Comments', params?.titleComplement)}>
      {!params?.title && !isGone && <AboutDocument docId={docId} />}
      {rows.length === 0 ? (
        <View style={sheet.list}>
          <ListPlaceholder
            state={isGone || (comments && state !== 'failed') ? 'complete' : state}
            onLoadMore={load}
            empty={isGone ? GONE : { ...EMPTY, picture: AppConstants.NO_COMMENTS_PICTURE }}
          />
        </View>
      ) : (
        <LegendList
          ref={list}
          data={rows}
          keyExtractor={keyOfComment}
          renderItem={({ item }) => <CommentThread docId={docId} comment={item} onReply={setReplyTo} />}
          estimatedItemSize={COMMENT_HEIGHT}
          alignItemsAtEnd
          initialScrollAtEnd
          maintainScrollAtEnd
          maintainVisibleContentPosition
          refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
          {...listKeyboardProps}
          style={sheet.list}
          ListHeaderComponent={<View style={sheet.edge} />}
          ListFooterComponent={<View style={sheet.edge} />}
        />
      )}
      {!isGone && (
        <Composer key={replyTo?.messageId} docId={docId} replyTo={replyTo} endReply={() => setReplyTo(undefined)} />
      )}
      <KeyboardSpace inset={bottom} />
    </Page>
  );
}

type ComposerProps = { docId: string; replyTo?: CommentRecord; endReply: () => void };

/** The comment input. Each reply has its own draft, so that text is never posted to the wrong thread. */
function Composer({ docId, replyTo, endReply }: ComposerProps) {
  const myId = useMe().userId;
  const parentId = replyTo?.messageId;
  const { value, write, isUnsent } = useCommentField(docId, parentId);
  const pictures = useSelect(unsentComments.failedImages, docId, parentId).split('\n').filter(Boolean);
  const { sendComment, sendAttachement } = useComments(docId);
  const field = useFieldAfterMenu(replyTo !== undefined);
  const sheet = commentsStyles.style;
  const sendText = (text: string) => {
    sendComment(text, parentId);
    endReply();
  };
  return (
    <MessageBar
      value={value}
      onChange={write}
      onSendPress={sendText}
      showSend={value.trim() !== ''}
      inputProps={{ ref: field }}
      placeholder="comments_type_your_comment"
      attachements={
        <>
          {replyTo && (
            <View style={sheet.reply}>
              <TextReplyPreview
                messageText={readComment(replyTo).text ?? ''}
                owner={replyTo.user}
                isOwner={replyTo.user?.userId === myId}
                onCancel={endReply}
              />
            </View>
          )}
          {pictures.length > 0 && (
            <ScrollView keyboardShouldPersistTaps="handled" style={sheet.unsentPictures}>
              {pictures.map((about) => (
                <UnsentImage key={about} about={about} onSend={sendAttachement} />
              ))}
            </ScrollView>
          )}
          {isUnsent && <UnsentText onSend={() => sendText(value.trim())} />}
        </>
      }
    >
      <View style={sheet.tile}>
        <GiphyCommentSlot
          size={40}
          handleSendGiphy={(url, dimensions, type) => sendAttachement({ url, dimensions, type }, parentId)}
        />
      </View>
    </MessageBar>
  );
}
