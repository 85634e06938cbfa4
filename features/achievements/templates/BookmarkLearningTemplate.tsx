import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useLocalize } from '@/src/state/storeHooks';
import { BookmarkRow, type BookmarkTemplateProps } from './BookmarkRow';

/** The row for a bookmarked document that has its own screen, such as a lesson. */
export default function BookmarkLearningTemplate(props: BookmarkTemplateProps) {
  const t = useLocalize();
  const { execute } = useRouter();
  const { docId, type } = props.bookmarkElement;
  function open() {
    Tracker.library.read('bookmark', { docId });
    execute(`${type}/${encodeURIComponent(docId)}`);
  }
  return <BookmarkRow {...props} note={t(type)} onPress={open} />;
}
