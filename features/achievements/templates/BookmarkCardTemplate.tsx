import { useState } from 'react';
import { type GestureResponderEvent, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { cardComponentStyles } from '@/common/components/documents/CardComponent.styles';
import { CardModal } from '@/common/components/documents/CardModal';
import { readCard } from '@/common/components/documents/readCard';
import { TemplateSlot } from '@/common/components/templates';
import { BookmarkRow, type BookmarkTemplateProps } from './BookmarkRow';

/** The translation key of a bookmarked card's type label, by the name of the card's template. */
const KINDS: Readonly<Record<string, string>> = {
  PeanutTemplate: 'peanut',
  FeedQuizzTemplate: 'quickQuiz',
  InstagramTemplate: 'InstagramCard',
};

/** The row for a bookmarked feed card. A press opens the card in a modal. */
export default function BookmarkCardTemplate(props: BookmarkTemplateProps) {
  const t = useLocalize();
  const [isOpen, setOpen] = useState(false);
  const { bookmarkElement: document } = props;
  const { docId } = document;
  const { template = '', data } = readCard(document) ?? {};
  const handleClose = () => setOpen(false);
  function closeOnRelease(event: GestureResponderEvent) {
    // Otherwise the browser turns the touch into a click, which hits the row behind the closed modal.
    event.preventDefault();
    handleClose();
  }
  return (
    <>
      <BookmarkRow {...props} note={t(KINDS[template] ?? 'card')} onPress={() => setOpen(true)} />
      {isOpen && (
        <CardModal docId={docId} onClose={handleClose}>
          {/* Not a Pressable: on the web, that would also receive clicks from nested modals. */}
          <View
            onStartShouldSetResponder={() => true}
            onResponderRelease={closeOnRelease}
            style={cardComponentStyles.style.card}
          >
            <TemplateSlot
              category="bookmark"
              name={template}
              props={{ data, document, docId, currentlyOnScreen: true, handleClose, onPassivePress: handleClose }}
            />
          </View>
        </CardModal>
      )}
    </>
  );
}
