import { useState } from 'react';
import { useLocalize } from '@/common/components/connected';
import { CardWindow } from '@/common/components/documents/CardWindow';
import { readCard } from '@/common/components/documents/readCard';
import { BookmarkRow, type BookmarkTemplateProps } from './BookmarkRow';

/** What each kind of card is called. */
const KINDS: Readonly<Record<string, string>> = { PeanutTemplate: 'peanut', FeedQuizzTemplate: 'quickQuiz', InstagramTemplate: 'InstagramCard' };

/** A card of the feed; it opens over the list. */
export default function BookmarkCardTemplate(props: BookmarkTemplateProps) {
  const t = useLocalize();
  const [isOpen, setOpen] = useState(false);
  const { docId } = props.bookmarkElement;
  const template = readCard(props.bookmarkElement)?.template ?? '';
  return (
    <>
      <BookmarkRow {...props} note={t(KINDS[template] ?? 'card')} onPress={() => setOpen(true)} />
      {isOpen && <CardWindow docId={docId} onClose={() => setOpen(false)} />}
    </>
  );
}
