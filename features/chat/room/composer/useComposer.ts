import { useState } from 'react';
import { useStore } from 'react-redux';
import { useFieldAfterMenu } from '@/common/components/popover/useFieldAfterMenu';
import { useAskBeforeLeaving } from '@/common/components/hooks/useAskBeforeLeaving';
import { useBackButton } from '@/common/components/hooks/useBackButton';
import { useKeptRecording } from '@/common/components/messages/useVoice';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import * as conversation from '../../data/conversation';
import { findConversation, selectors } from '../../data/conversations';
import { isArchived } from '../../data/listing';
import type { RepliedMessage } from '../../messages/bubbleProps';
import { useSelection } from '../../messages/selection';
import { currentId, type Row } from '../history/rows';
import { submit } from './sending';
import { useDraft } from './useDraft';
import { toMedia, useDraftMedia } from './useDraftMedia';

type ListCommands = { showMessage: (messageId: string) => void; scrollToEnd: () => void };

/** The composer's state in one room: its text, its attachments, and the selected, edited or replied-to messages. */
export function useComposer(
  conversationId: string,
  draftId: string,
  rows: readonly Row[],
  { showMessage, scrollToEnd }: ListCommands,
) {
  const dispatch = useAppDispatch();
  const store = useStore<Parameters<typeof selectors.unsentMessages>[0]>();
  const stored = useSelect(findConversation, conversationId);
  const { draft, write, append } = useDraft(draftId);
  const { originalText, editedText, entries, isEditing, edit, handleSelect, endSelection } = useSelection(append);
  const input = editedText ?? draft;
  const setInput = isEditing ? edit : write;
  // Only a new message is kept as a draft, so ask before the text of an edit is lost.
  const hasUnsavedEdit = isEditing && editedText !== originalText;
  useAskBeforeLeaving(
    hasUnsavedEdit,
    (state: Parameters<typeof findConversation>[0]) => !findConversation(state, conversationId),
  );
  const [replyTo, setReplyTo] = useState<RepliedMessage>();
  const media = useDraftMedia(conversationId);
  const keptRecording = useKeptRecording();

  useBackButton(entries.length > 0 && !hasUnsavedEdit, endSelection);
  useBackButton(replyTo !== undefined && entries.length === 0, () => setReplyTo(undefined));

  const [edited] = isEditing ? entries : [];
  const field = useFieldAfterMenu(edited ?? replyTo);
  // The server may have replaced a message's id since the user selected the message.
  const editedId = edited && currentId(rows, edited.id);
  const repliedId = replyTo && (currentId(rows, replyTo.messageId) ?? replyTo.messageId);
  const hasMedia = !edited && media.pictures.length + media.files.length > 0;
  const isHeldArchived = stored !== undefined && isArchived(stored);
  const reply = replyTo && { parentId: repliedId, parentBackEndId: replyTo.backEndId };

  return {
    input,
    draft,
    entries,
    isEditing,
    handleSelect,
    endSelection,
    /** The id of the message being edited. */
    editedId: editedId ?? edited?.id,
    /** The id of the message being replied to; undefined during an edit. */
    repliedId: edited ? undefined : repliedId,
    replyTo: setReplyTo,
    media,
    keptRecording,
    hasMedia,
    canSend: conversationId !== '' && (input.trim() !== '' || hasMedia),
    field,
    setInput,
    post(text: string) {
      if (edited && !editedId) {
        // The user jumped elsewhere, so the edited message is no longer loaded: jump back to it first.
        showMessage(edited.id);
        return;
      }
      const actions = submit({
        conversationId,
        text,
        medias: edited ? [] : media.pictures.map(toMedia),
        files: edited ? [] : media.files.map(toMedia),
        isArchived: isHeldArchived,
        replyTo: reply,
        editedId,
      });
      if (actions.length === 0) return;
      const unsent = selectors.unsentMessages(store.getState());
      for (const action of actions) dispatch(action);
      // If nothing was added to the queue of unsent messages, return before the typed text is cleared.
      if (selectors.unsentMessages(store.getState()) === unsent) return;
      if (edited) {
        endSelection();
        // Scroll to the end after an edit too: the list does so by itself only for a new message.
        scrollToEnd();
      } else {
        write('');
        media.clear();
      }
      setReplyTo(undefined);
    },
    postVoice(path: string, name: string, milliseconds: number) {
      if (isHeldArchived) dispatch(conversation.actions.setArchiveStatus(conversationId, false));
      dispatch(
        conversation.actions.postRecordedAudio(
          conversationId,
          path,
          name,
          milliseconds,
          reply?.parentId,
          reply?.parentBackEndId,
        ),
      );
      setReplyTo(undefined);
    },
  };
}

export type Composer = ReturnType<typeof useComposer>;
