import { ScrollView, Text } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Touchable } from '@/common/components/buttons/Touchable';
import { LinearGradient } from '@/platform/views/LinearGradient';
import type { Choice } from '../AskRow';
import type { DocumentProposal } from '../data/suggestions';
import { suggestionStyles } from './suggestions.styles';

type Props = { values?: readonly DocumentProposal[]; onPress?: (choice: Choice) => void };

const SHADE = ['transparent', 'rgba(0, 0, 0, 0.6)'] as const;

/** A horizontal list of the lessons, insights and cards related to the question. */
export default function MessageSuggestionThumbs({ values = [], onPress }: Props) {
  if (values.length === 0) return null;
  const sheet = suggestionStyles.style;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={sheet.strip}
      contentContainerStyle={sheet.stripContent}
    >
      {values.map((thumb) => (
        <Touchable
          key={thumb.docId}
          accessibilityLabel={thumb.title}
          onPress={() => onPress?.({ type: 'thumbs', value: thumb })}
          style={sheet.card}
        >
          <ImageOpti.Background source={{ uri: thumb.pic }} format="thumb" style={sheet.cardPicture}>
            <LinearGradient colors={SHADE} style={sheet.cardFoot}>
              <Text numberOfLines={4} style={sheet.cardTitle}>
                {thumb.title}
              </Text>
            </LinearGradient>
          </ImageOpti.Background>
        </Touchable>
      ))}
    </ScrollView>
  );
}
