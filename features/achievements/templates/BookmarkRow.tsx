import { CellWrapper } from '@/common/components/CellWrapper';
import { useLocalize } from '@/common/components/connected';
import { DocumentLine } from '@/common/components/documents/DocumentLine';
import { SwipeDelete } from '@/common/components/SwipeDelete';
import type { SetSwipeable } from '@/common/components/useOneOpenRow';
import type { Thumb } from '@/features/content/data/types';
import { bookmarkRowStyles } from './BookmarkRow.styles';

/** What each template of the category "bookmark" gets. */
export type BookmarkTemplateProps = {
  bookmarkElement: Thumb;
  deleteCurrentBookmark: () => void;
  setSwipeable: SetSwipeable;
  /** The picture comes before the texts. */
  reverse?: boolean;
};

type Props = BookmarkTemplateProps & { /** The kind of document, or how it stands. */ note: string; hasPicture?: boolean; onPress: () => void };

/** A kept document: a press opens it; dragged to the left, it can be taken from the list. */
export function BookmarkRow({ bookmarkElement, deleteCurrentBookmark, setSwipeable, reverse, note, hasPicture, onPress }: Props) {
  const t = useLocalize();
  return (
    <CellWrapper
      noOvershoot
      setSwipeable={setSwipeable}
      onPress={onPress}
      renderRightActions={(offset) => <SwipeDelete offset={offset} onPress={deleteCurrentBookmark} />}
      accessibilityActions={[{ name: 'delete', label: t('delete') }]}
      onAccessibilityAction={deleteCurrentBookmark}
      style={bookmarkRowStyles.style.row}
    >
      <DocumentLine document={bookmarkElement} note={note} hasPicture={hasPicture} reverse={reverse} />
    </CellWrapper>
  );
}
