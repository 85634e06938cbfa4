import { View } from 'react-native';
import type { DocumentProposal, ExpertProposal, QuestionProposal } from '../data/suggestions';
import MessageSuggestionExpert from './MessageSuggestionExpert';
import MessageSuggestionQuestion from './MessageSuggestionQuestion';
import MessageSuggestionThumbs from './MessageSuggestionThumbs';
import MessageSuggestionUnsent from './MessageSuggestionUnsent';

const person = (userId: string, firstName: string, lastName: string): ExpertProposal => ({
  userId,
  shortBio: 'Product expert, Paris',
  userGrants: [],
  profile: {
    firstName,
    lastName,
    resume: 'Knows every shade by its number, and most customers by their name',
    pic: '',
  },
});
const EMMA = person('3', 'Emma', 'Stone-Featherstonehaugh of Lower Bavaria');
const question = (questionId: string, title: string): QuestionProposal => ({
  questionId,
  title,
  updateDate: '2026-01-01',
  author: EMMA,
});
const ANSWER: QuestionProposal = {
  ...question(
    '1',
    'Put it away: it is avoided during pregnancy, as a precaution. Two of our serums contain none, and she will like both of them.',
  ),
  answerId: '2',
  rawQuestion: 'She is expecting a baby. Which of our serums do I put away?',
  amendedQuestion: '',
};
const thumb = (docId: string, title: string): DocumentProposal => ({ docId, title, type: 'lesson', pic: '' });

export const states = {
  Answers: () => <MessageSuggestionQuestion values={[ANSWER, { ...ANSWER, questionId: '9' }]} />,
  'Questions that wait': () => (
    <MessageSuggestionQuestion type="pendingQuestionsProposal" values={[question('3', 'May I wear it at work?')]} />
  ),
  'To read': () => <MessageSuggestionThumbs values={[thumb('4', 'Thirty-two ingredients, in plain words')]} />,
  Experts: () => <MessageSuggestionExpert values={[EMMA, person('2', 'Theo', 'Trainer')]} />,
  'One was asked': () => (
    <MessageSuggestionExpert values={[{ ...EMMA, status: true }, person('2', 'Theo', 'Trainer')]} />
  ),
  'A question that could not go out': () => (
    <View>
      <MessageSuggestionUnsent values={[{ id: '1', text: '', tags: [] }]} />
    </View>
  ),
};
