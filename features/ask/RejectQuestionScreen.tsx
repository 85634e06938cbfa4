import { ScrollView, Text, TextInput } from 'react-native';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { Page } from '@/common/components/Page';
import { useFieldAfterMenu } from '@/common/components/popover/useFieldAfterMenu';
import { PrimaryButton } from '@/common/components/PrimaryButton';
import { QUIET } from '@/common/components/theme/quiet';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { answerStyles } from './AnswerScreen.styles';
import { rejectionForm } from './data/askForms';
import { actions } from './data/ci';
import { useQuestion } from './data/useQuestion';

/** Where an expert turns a question down, and can say why: who asked reads it in their conversation. */
export default function RejectQuestionScreen({ route }: ScreenProps<{ refId?: string; conversationId?: string }>) {
  const t = useLocalize();
  const send = useSend();
  const { goBack } = useRouter();
  const { refId = '', conversationId } = route.params ?? {};
  const { question, state, load } = useQuestion(refId);
  const comment = useSelect(rejectionForm.written, refId)?.comment ?? '';
  const field = useFieldAfterMenu(question !== undefined);
  function reject() {
    send(actions.rejectQuestion(refId, comment, conversationId));
    goBack();
  }
  const sheet = answerStyles.style;
  return (
    <Page state={state} onRetry={load}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={sheet.content}>
        <Text style={sheet.title}>{question?.title}</Text>
        <TextInput
          ref={field}
          multiline
          value={comment}
          onChangeText={(text) => send(rejectionForm.write(refId, text === '' ? undefined : { comment: text }))}
          accessibilityLabel={t('question_reject_reason')}
          placeholder={t('question_reject_reason')}
          placeholderTextColor={QUIET}
          style={[sheet.field, sheet.reason]}
        />
        <PrimaryButton label={t('send')} onPress={reject} />
      </ScrollView>
    </Page>
  );
}
