import { View } from 'react-native';
import type { Thumb } from '@/features/content/data/types';
import { withCapital } from '@/src/core/objects';
import { usePreviewDocument } from './usePreviewDocument';
import { TemplateSlot } from '../templates';
import { cardComponentStyles } from './CardComponent.styles';
import { ClosingCard } from './ClosingCard';
import { readCard } from './readCard';

type Props = {
  docId: string;
  /** An unpublished card to preview. Its like and bookmark buttons are hidden, and quiz answers are not saved. */
  draft?: Thumb;
  /** Called after the card has closed. */
  onClose?: () => void;
};

/** Renders any document as its feed card. */
export function CardComponent({ docId, draft, onClose }: Props) {
  const { document: published } = usePreviewDocument(docId);
  const document = draft ?? published;
  if (!document?.type) return null;
  const sheet = cardComponentStyles.style;
  if (document.type === 'card') {
    const card = readCard(document);
    return (
      card && (
        <ClosingCard hasFold={card.template === 'FeedQuizzTemplate'} onClosed={onClose} style={sheet.card}>
          {(handleClose) => (
            <TemplateSlot
              category={draft ? 'draft' : 'cardTemplates'}
              name={card.template}
              props={{
                data: card.data,
                document,
                docId,
                currentlyOnScreen: true,
                noActions: draft !== undefined,
                handleClose,
              }}
            />
          )}
        </ClosingCard>
      )
    );
  }
  const name = `${withCapital(document.type)}Card`;
  return (
    <View style={sheet.card}>
      <TemplateSlot category="homeFlow" name={name} props={{ data: document, currentlyOnScreen: true }} />
    </View>
  );
}
