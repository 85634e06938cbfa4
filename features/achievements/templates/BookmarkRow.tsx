import { DeletableRow } from '@/common/components/lists/DeletableRow';
import { DocumentLine } from '@/common/components/documents/DocumentLine';
import type { SetSwipeable } from '@/common/components/lists/useOneOpenRow';
import type { Thumb } from '@/features/content/data/types';
import { pathTo } from '@/src/services/navigation/pathTo';

/** The props of every component that renders a row in the bookmark list. */
export type BookmarkTemplateProps = {
  bookmarkElement: Thumb;
  deleteCurrentBookmark: () => void;
  setSwipeable: SetSwipeable;
  /** Puts the image before the text. */
  reverse?: boolean;
};

type Props = BookmarkTemplateProps & {
  /** The row's subtitle: the type of the bookmarked document, or its status. */
  note: string;
  hasPicture?: boolean;
  onPress: () => void;
};

/** A bookmark row. A press opens the document if this build can; swiping left reveals the delete button. */
export function BookmarkRow({
  bookmarkElement,
  deleteCurrentBookmark,
  setSwipeable,
  reverse,
  note,
  hasPicture,
  onPress,
}: Props) {
  const canOpen = pathTo(bookmarkElement.type, bookmarkElement.docId) !== undefined;
  return (
    <DeletableRow setSwipeable={setSwipeable} onPress={canOpen ? onPress : undefined} onDelete={deleteCurrentBookmark}>
      <DocumentLine document={bookmarkElement} note={note} hasPicture={hasPicture} reverse={reverse} />
    </DeletableRow>
  );
}
