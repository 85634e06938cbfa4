import { CellWrapper } from '@/common/components/CellWrapper';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { DocumentLine } from '@/common/components/documents/DocumentLine';
import { SwipeDelete } from '@/common/components/SwipeDelete';
import type { SetSwipeable } from '@/common/components/useOneOpenRow';
import { useRouter } from '@/src/services/navigation/useRouter';
import { describeNote, pictureOf } from './data/noteContent';
import { actions, selectors } from './data/notes';
import { notesStyles } from './notes.styles';

/** One note: a press opens it; dragged to the left, it can be deleted. */
export function NoteRow({ noteId, setSwipeable }: { noteId: string; setSwipeable: SetSwipeable }) {
  const t = useLocalize();
  const send = useSend();
  const { navigate } = useRouter();
  const note = useSelect(selectors.note, noteId);
  const isRefused = useSelect(selectors.isRefused, noteId);
  if (!note) return null;
  const { title, summary } = describeNote(note.template);
  const remove = () => send(actions.handleNoteStatus(noteId, 'DELETED'));
  return (
    <CellWrapper
      noOvershoot
      setSwipeable={setSwipeable}
      onPress={() => navigate('noteDetail', { noteId })}
      renderRightActions={(offset) => <SwipeDelete offset={offset} onPress={remove} />}
      accessibilityActions={[{ name: 'delete', label: t('delete') }]}
      onAccessibilityAction={remove}
      style={notesStyles.style.row}
    >
      <DocumentLine
        document={{ title: title || t('note_untitled'), updateDate: note.updateDate, picCover: pictureOf(note.template) }}
        note={isRefused ? t('note_refused') : summary}
        isMarked={isRefused}
      />
    </CellWrapper>
  );
}
