import { CellWrapper } from '@/common/components/CellWrapper';
import { useLocalize, useSelect } from '@/common/components/connected';
import { DocumentLine } from '@/common/components/documents/DocumentLine';
import { SwipeDelete } from '@/common/components/SwipeDelete';
import type { SetSwipeable } from '@/common/components/useOneOpenRow';
import { useRouter } from '@/src/services/navigation/useRouter';
import { describeNote, pictureOf } from './data/noteContent';
import { selectors } from './data/notes';
import { notesStyles } from './notes.styles';

type Props = { noteId: string; setSwipeable: SetSwipeable; onDelete: (noteId: string) => void };

/** One note: a press opens it; dragged to the left, it can be deleted. */
export function NoteRow({ noteId, setSwipeable, onDelete }: Props) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const note = useSelect(selectors.note, noteId);
  const isRefused = useSelect(selectors.isRefused, noteId);
  if (!note) return null;
  const { title, summary } = describeNote(note.template);
  const remove = () => onDelete(noteId);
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
