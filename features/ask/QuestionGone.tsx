import { Notice } from '@/common/components/page/Notice';
import { Page } from '@/common/components/page/Page';
import { useRouter } from '@/src/services/navigation/useRouter';

/** Shown in place of a question that was removed or that the user may not read. */
export function QuestionGone() {
  const { goBack } = useRouter();
  return (
    <Page>
      <Notice icon="question" text="question_gone" action={{ label: 'go_back', onPress: goBack }} />
    </Page>
  );
}
