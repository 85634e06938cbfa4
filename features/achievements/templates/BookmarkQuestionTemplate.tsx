import { withCapital } from '@/src/core/objects';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import { BookmarkRow, type BookmarkTemplateProps } from './BookmarkRow';

/** The row for a bookmarked question or answer. Both open the question screen. */
export default function BookmarkQuestionTemplate(props: BookmarkTemplateProps) {
  const t = useLocalize();
  const { deepNavigate } = useRouter();
  const { type, docId, title, question, answers, author } = props.bookmarkElement;
  const answer = answers?.[0];
  const questionId = type === 'answer' ? question?.questionId : docId;
  const open = () => questionId && deepNavigate('question', { questionId, author: answer?.author ?? author });
  return (
    <BookmarkRow
      {...props}
      bookmarkElement={{ ...props.bookmarkElement, title: title && withCapital(title) }}
      note={t(
        answer || type === 'answer'
          ? 'bookmark_description_question_answered'
          : 'bookmark_description_question_pending',
      )}
      hasPicture={false}
      onPress={open}
    />
  );
}
