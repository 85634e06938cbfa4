import { View } from 'react-native';
import { usePreviewDocument } from './usePreviewDocument';
import { TemplateSlot } from '../templates';
import { cardComponentStyles } from './CardComponent.styles';
import { ClosingCard } from './ClosingCard';
import { readCard } from './readCard';

/** Any document as the card that the feed has for it. `onClose` hears of a card that was closed. */
export function CardComponent({ docId, onClose }: { docId: string; onClose?: () => void }) {
  const { document } = usePreviewDocument(docId);
  if (!document?.type) return null;
  const card = document.type === 'card' ? readCard(document) : undefined;
  const sheet = cardComponentStyles.style;
  if (document.type === 'card')
    return (
      card && (
        <ClosingCard hasFold={card.template === 'FeedQuizzTemplate'} onClosed={onClose} style={sheet.card}>
          {(handleClose) => (
            <TemplateSlot category="cardTemplates" name={card.template} props={{ data: card.data, document, docId, currentlyOnScreen: true, handleClose }} />
          )}
        </ClosingCard>
      )
    );
  const name = `${document.type[0]!.toUpperCase()}${document.type.slice(1)}Card`;
  return (
    <View style={sheet.card}>
      <TemplateSlot category="homeFlow" name={name} props={{ data: document, currentlyOnScreen: true }} />
    </View>
  );
}
