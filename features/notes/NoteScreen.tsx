import { useEffect, useState } from 'react';
import { useLocalize, useSelect, useAppDispatch } from '@/common/components/connected';
import { Page } from '@/common/components/page/Page';
import { PagedList } from '@/common/components/lists/PagedList';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { useOneOpenRow } from '@/common/components/lists/useOneOpenRow';
import { VerificationModal } from '@/common/components/dialogs/VerificationModal';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { actions, LOADING_NOTES, selectors } from './data/notes';
import { NoteRow } from './NoteRow';

/** What the user has written down, the newest first. */
export default function NoteScreen() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const { setSwipeable, closeRow } = useOneOpenRow();
  const state = useSelect(app.selectors.listState, LOADING_NOTES, useSelect(selectors.isFullLoaded));
  useEffect(() => dispatch(actions.requestNotesIds()), [dispatch]);
  const begin = () => navigate('editNoteStack');

  const [unwanted, setUnwanted] = useState<string>();
  function askFirst(noteId: string) {
    closeRow();
    setUnwanted(noteId);
  }
  const keep = () => setUnwanted(undefined);
  function remove() {
    if (unwanted) dispatch(actions.handleNoteStatus(unwanted, 'DELETED'));
    keep();
  }
  return (
    <Page right={<SecondaryButton level="secondary" label={t('new')} onPress={begin} />}>
      <SwipeArea>
        <PagedList
          ids={useSelect(selectors.noteIds)}
          state={state}
          renderItem={(noteId) => <NoteRow noteId={noteId} setSwipeable={setSwipeable} onDelete={askFirst} />}
          onLoadMore={() => dispatch(actions.requestNotesIds(true))}
          onRefresh={() => dispatch(actions.requestNotesIds())}
          onScrollBeginDrag={closeRow}
          empty={{ icon: 'pencil', text: 'no_notes', action: { label: 'note_begin', onPress: begin } }}
        />
      </SwipeArea>
      <VerificationModal
        visible={unwanted !== undefined}
        descriptionStart={t('note_delete_ask')}
        leftButtonType="secondary"
        leftButtonLabel={t('cancel')}
        onPressLeft={keep}
        rightButtonType="primary"
        rightButtonLabel={t('delete')}
        onPressRight={remove}
        onPressClose={keep}
      />
    </Page>
  );
}
