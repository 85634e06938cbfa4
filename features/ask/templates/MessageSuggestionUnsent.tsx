import { View } from 'react-native';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { useLocalize } from '@/src/state/storeHooks';
import type { Choice } from '../AskRow';
import type { UnsentQuestion } from '../data/suggestions';
import { suggestionStyles } from './suggestions.styles';

type Props = { values?: readonly UnsentQuestion[]; onPress?: (choice: Choice) => void };

/** The retry and delete buttons for a question that could not be sent. */
export default function MessageSuggestionUnsent({ values: [question] = [], onPress }: Props) {
  const t = useLocalize();
  if (!question) return null;
  return (
    <View style={suggestionStyles.style.buttons}>
      <SecondaryButton
        icon="replay"
        label={t('list_retry')}
        onPress={() => onPress?.({ type: 'unsent', value: question })}
      />
      <SecondaryButton
        level="secondary"
        label={t('delete')}
        onPress={() => onPress?.({ type: 'dropped', value: question })}
      />
    </View>
  );
}
