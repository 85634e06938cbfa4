import { DeletableRow } from '@/common/components/lists/DeletableRow';
import { DocumentLine } from '@/common/components/documents/DocumentLine';
import type { SetSwipeable } from '@/common/components/lists/useOneOpenRow';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { describeNote, pictureOf } from './data/noteContent';
import { selectors } from './data/notes';

type Props = { noteId: string; setSwipeable: SetSwipeable; onDelete: (noteId: string) => void };

/** A row in the notes list. A tap opens the note; a swipe to the left reveals the delete button. */
export function NoteRow({ noteId, setSwipeable, onDelete }: Props) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const note = useSelect(selectors.note, noteId);
  const isRefused = useSelect(selectors.isRefused, noteId);
  const isTextSaved = useSelect(selectors.isTextSaved, noteId);
  if (!note) return null;
  const { title, summary } = describeNote(note.template);
  return (
    <DeletableRow
      setSwipeable={setSwipeable}
      onPress={() => navigate('noteDetail', { noteId })}
      onDelete={() => onDelete(noteId)}
    >
      <DocumentLine
        document={{
          title: title || t('note_untitled'),
          updateDate: note.updateDate,
          picCover: pictureOf(note.template),
        }}
        note={isRefused ? t(isTextSaved ? 'note_photo_refused' : 'note_refused') : summary}
        isMarked={isRefused}
      />
    </DeletableRow>
  );
}
