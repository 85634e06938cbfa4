import { useEffect } from 'react';
import { AboutDocument } from '@/common/components/documents/AboutDocument';
import { Notice } from '@/common/components/page/Notice';
import { Page } from '@/common/components/page/Page';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { ArticleRenderer } from './ArticleRenderer';
import { actions, selectors } from './data/notes';

/** Shows a note read-only. */
export default function NoteDetailScreen({ route }: ScreenProps<{ noteId?: string }>) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const noteId = route.params?.noteId ?? '';
  const note = useSelect(selectors.note, noteId);
  const dispatch = useAppDispatch();
  useEffect(() => dispatch(actions.requestNotes([noteId])), [noteId, dispatch]);
  if (!note) {
    return (
      <Page>
        <Notice icon="pencil" text="note_gone" />
      </Page>
    );
  }
  const edit = () => navigate('editNote', { noteId });
  return (
    <Page right={<SecondaryButton level="secondary" label={t('edit')} onPress={edit} />}>
      {note.docParentId && <AboutDocument docId={note.docParentId} />}
      <ArticleRenderer items={note.template.data.content} />
    </Page>
  );
}
