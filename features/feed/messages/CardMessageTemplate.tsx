import { useWindowDimensions, View } from 'react-native';
import { TemplateSlot } from '@/common/components/templates';
import { readCard } from '@/common/components/documents/readCard';
import { documentMessageStyles } from './documentMessage.styles';
import { useReferredDocument } from '@/common/components/documents/useReferredDocument';

type Props = { refId: string; isOwner?: boolean };

/** The bubble is 90% of the window's width, minus 30 points of margins. */
const WIDTH_FRACTION = 0.9;
const MARGINS = 30;

/** A chat message with a shared card, rendered with the same template as in the feed. */
export default function CardMessageTemplate({ refId, isOwner = false }: Props) {
  const window = useWindowDimensions();
  const document = useReferredDocument(refId);
  const card = document?.card && readCard(document);
  if (!card) return null;
  const width = window.width * WIDTH_FRACTION - MARGINS;
  const sheet = documentMessageStyles.style;
  return (
    <View style={[sheet.bubble, isOwner && sheet.own, { width }]}>
      <TemplateSlot
        category="homeFlow"
        name={document.card!.template}
        props={{
          data: card.data,
          docId: refId,
          currentlyOnScreen: true,
          width,
          carrouselStyle: sheet.slides,
          containerStyle: sheet.stories,
        }}
      />
    </View>
  );
}
