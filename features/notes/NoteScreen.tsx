import { useEffect, useState } from 'react';
import { Page } from '@/common/components/page/Page';
import { PagedList } from '@/common/components/lists/PagedList';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { useOneOpenRow } from '@/common/components/lists/useOneOpenRow';
import { VerificationModal } from '@/common/components/dialogs/VerificationModal';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, LOADING_NOTES, selectors } from './data/notes';
import { NoteRow } from './NoteRow';

/** Lists the user's notes, newest first. */
export default function NoteScreen() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const { setSwipeable, closeRow } = useOneOpenRow();
  const state = useSelect(app.selectors.listState, LOADING_NOTES, useSelect(selectors.isFullLoaded));
  useEffect(() => dispatch(actions.requestNotesIds()), [dispatch]);
  const createNote = () => navigate('editNote');

  const [noteToDelete, setNoteToDelete] = useState<string>();
  function confirmDelete(noteId: string) {
    closeRow();
    setNoteToDelete(noteId);
  }
  const closeModal = () => setNoteToDelete(undefined);
  function remove() {
    if (noteToDelete) dispatch(actions.handleNoteStatus(noteToDelete, 'DELETED'));
    closeModal();
  }
  return (
    <Page right={<SecondaryButton level="secondary" label={t('new')} onPress={createNote} />}>
      <SwipeArea>
        <PagedList
          ids={useSelect(selectors.noteIds)}
          state={state}
          renderItem={(noteId) => <NoteRow noteId={noteId} setSwipeable={setSwipeable} onDelete={confirmDelete} />}
          onLoadMore={() => dispatch(actions.requestNotesIds(true))}
          onRefresh={() => dispatch(actions.requestNotesIds())}
          onScrollBeginDrag={closeRow}
          empty={{ icon: 'pencil', text: 'no_notes', action: { label: 'note_begin', onPress: createNote } }}
        />
      </SwipeArea>
      <VerificationModal
        visible={noteToDelete !== undefined}
        descriptionStart={t('note_delete_ask')}
        leftButtonType="secondary"
        leftButtonLabel={t('cancel')}
        onPressLeft={closeModal}
        rightButtonType="primary"
        rightButtonLabel={t('delete')}
        onPressRight={remove}
        onPressClose={closeModal}
      />
    </Page>
  );
}
