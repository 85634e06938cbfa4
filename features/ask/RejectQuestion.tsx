import { useState } from 'react';
import { Text, TextInput, View } from 'react-native';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useAppDispatch } from '@/src/state/storeHooks';
import { answerStyles } from './AnswerScreen.styles';
import { actions } from './data/ci';

const PROMPT = 'Explain your reason in a few words';

/** Rejects a question with a written reason. No route opens this screen yet. */
export default function RejectQuestion({ route }: Pick<ScreenProps<{ questionId?: string }>, 'route'>) {
  const dispatch = useAppDispatch();
  const [comment, setComment] = useState('');
  const questionId = route.params?.questionId ?? '';
  const sheet = answerStyles.style;
  return (
    <View style={sheet.content}>
      <Text style={sheet.groupTitle}>{PROMPT}</Text>
      <TextInput
        multiline
        value={comment}
        onChangeText={setComment}
        accessibilityLabel={PROMPT}
        style={[sheet.field, sheet.reason]}
      />
      <PrimaryButton
        label="Submit"
        enabled={comment.trim() !== ''}
        onPress={() => dispatch(actions.rejectQuestion(questionId, comment))}
      />
    </View>
  );
}
