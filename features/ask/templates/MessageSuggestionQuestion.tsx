import { Fragment } from 'react';
import { Text, View } from 'react-native';
import { ToggleButtonConnect } from '@/common/components/documents/ToggleButtonConnect';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { NOT_ACCESSIBLE, Touchable } from '@/common/components/buttons/Touchable';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import { useLocalize } from '@/src/state/storeHooks';
import type { Choice } from '../AskRow';
import type { QuestionProposal } from '../data/suggestions';
import { suggestionStyles } from './suggestions.styles';

type Props = { values?: readonly QuestionProposal[]; type?: string; onPress?: (choice: Choice) => void };

/** Lists questions similar to the user's, either answered or still unanswered. */
export default function MessageSuggestionQuestion({ values = [], type = 'answerProposal', onPress }: Props) {
  const t = useLocalize();
  const variant = type === 'answerProposal' ? 'answer' : 'pending';
  const sheet = suggestionStyles.style;
  return values.map((proposal, index) => {
    const { author, questionId, title } = proposal;
    const asked = 'rawQuestion' in proposal ? proposal.rawQuestion : undefined;
    const open = () => onPress?.({ type: variant, value: { docId: questionId } });
    return (
      <Fragment key={`${questionId} ${index}`}>
        {index > 0 && <View style={sheet.rule} />}
        <Touchable {...NOT_ACCESSIBLE} onPress={open} style={sheet.question}>
          <Touchable accessibilityLabel={`${asked ?? ''} ${title}`.trim()} onPress={open} style={sheet.texts}>
            {asked && (
              <Text numberOfLines={2} style={sheet.asked}>
                {asked}
              </Text>
            )}
            <Text numberOfLines={3} style={sheet.text}>
              {title}
            </Text>
          </Touchable>
          <View style={sheet.person}>
            <ImageOpti
              source={{ uri: author?.profile?.pic || AppConstants.DEFAULT_PROFILE }}
              format="smallThumb"
              style={sheet.smallFace}
            />
            <Text numberOfLines={1} style={sheet.smallName}>
              {getFullName(author)}
            </Text>
            <Text style={[sheet.badge, variant === 'answer' && sheet.answered]}>
              {t(`suggestion_question_${variant}`)}
            </Text>
            <ToggleButtonConnect.Bookmark docId={questionId} />
          </View>
        </Touchable>
      </Fragment>
    );
  });
}
