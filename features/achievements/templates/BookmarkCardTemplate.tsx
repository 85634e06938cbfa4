import { useState } from 'react';
import { type GestureResponderEvent, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { cardComponentStyles } from '@/common/components/documents/CardComponent.styles';
import { CardWindow } from '@/common/components/documents/CardWindow';
import { readCard } from '@/common/components/documents/readCard';
import { TemplateSlot } from '@/common/components/templates';
import { BookmarkRow, type BookmarkTemplateProps } from './BookmarkRow';

/** What each kind of card is called. */
const KINDS: Readonly<Record<string, string>> = {
  PeanutTemplate: 'peanut',
  FeedQuizzTemplate: 'quickQuiz',
  InstagramTemplate: 'InstagramCard',
};

/** A card of the feed; it opens over the list. */
export default function BookmarkCardTemplate(props: BookmarkTemplateProps) {
  const t = useLocalize();
  const [isOpen, setOpen] = useState(false);
  const { bookmarkElement: document } = props;
  const { docId } = document;
  const { template = '', data } = readCard(document) ?? {};
  const handleClose = () => setOpen(false);
  function closeOnRelease(event: GestureResponderEvent) {
    // A browser would send a click to the row below the closed modal.
    event.preventDefault();
    handleClose();
  }
  return (
    <>
      <BookmarkRow {...props} note={t(KINDS[template] ?? 'card')} onPress={() => setOpen(true)} />
      {isOpen && (
        <CardWindow docId={docId} onClose={handleClose}>
          {/* Gets the presses that no control takes. Not a Pressable: in a browser that also gets the clicks inside the card's own modals. */}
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
        </CardWindow>
      )}
    </>
  );
}
