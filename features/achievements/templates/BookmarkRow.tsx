import { DeletableRow } from '@/common/components/lists/DeletableRow';
import { DocumentLine } from '@/common/components/documents/DocumentLine';
import type { SetSwipeable } from '@/common/components/lists/useOneOpenRow';
import type { Thumb } from '@/features/content/data/types';

/** Props of every template in the "bookmark" category. */
export type BookmarkTemplateProps = {
  bookmarkElement: Thumb;
  deleteCurrentBookmark: () => void;
  setSwipeable: SetSwipeable;
  /** Puts the image before the text. */
  reverse?: boolean;
};

type Props = BookmarkTemplateProps & {
  /** The kind of document, or how it stands. */ note: string;
  hasPicture?: boolean;
  onPress: () => void;
};

/** A kept document: a press opens it; dragged to the left, it can be taken from the list. */
export function BookmarkRow({
  bookmarkElement,
  deleteCurrentBookmark,
  setSwipeable,
  reverse,
  note,
  hasPicture,
  onPress,
}: Props) {
  return (
    <DeletableRow setSwipeable={setSwipeable} onPress={onPress} onDelete={deleteCurrentBookmark}>
      <DocumentLine document={bookmarkElement} note={note} hasPicture={hasPicture} reverse={reverse} />
    </DeletableRow>
  );
}
