import { Keyboard } from 'react-native';
import { TemplateSlot } from '@/common/components/templates';
import type { ChatMessage } from '@/features/chat/data/types';
import type { UserRecord } from '@/features/people/data/userRecord';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch } from '@/src/state/storeHooks';
import { actions, selectors } from './data/ask';
import { questionForm } from './data/askForms';
import { questionOfExperts } from './data/askMessages';
import type { DocumentProposal, UnsentQuestion } from './data/suggestions';

/** What the user pressed in a reply of the question assistant (a chat bot), e.g. a suggested expert. */
export type Choice =
  | { type: 'experts'; userId: string; profile: UserRecord['profile'] }
  | { type: 'thumbs'; value: DocumentProposal }
  | { type: 'answer' | 'pending'; value: { docId: string } }
  | { type: 'unsent' | 'dropped'; value: UnsentQuestion };

/** One message in the chat with the question assistant, rendered like a message in the messenger. */
export function AskRow({ message, previous }: { message: ChatMessage; previous?: ChatMessage }) {
  const { messageId, user } = message;
  const dispatch = useAppDispatch();
  const { deepNavigate, execute } = useRouter();

  function press(choice: Choice) {
    Keyboard.dismiss();
    switch (choice.type) {
      case 'experts':
        dispatch(actions.setSuggestions([]));
        return dispatch(actions.sendToExpert(choice.userId, choice.profile, questionOfExperts(messageId)));
      case 'thumbs':
        return execute(`${choice.value.type}/${encodeURIComponent(choice.value.docId)}`);
      case 'answer':
      case 'pending':
        return deepNavigate('question', { questionId: choice.value.docId });
      case 'unsent':
        return dispatch(actions.sendAgain(messageId, choice.value));
      case 'dropped':
        dispatch(questionForm.write(choice.value.id));
        return dispatch(actions.dropQuestion(choice.value.id, messageId));
      default:
        return undefined;
    }
  }
  const props = { messageSelector: selectors, messageId, user, lastMessage: previous, onSuggestionPress: press };
  return <TemplateSlot category="message" name="ConversationItemConnected" props={props} fallback={false} />;
}
