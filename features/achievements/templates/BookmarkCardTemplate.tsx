import { useState } from 'react';
import { type GestureResponderEvent, View } from 'react-native';
import { cardComponentStyles } from '@/common/components/documents/CardComponent.styles';
import { CardModal } from '@/common/components/documents/CardModal';
import { readCard } from '@/common/components/documents/readCard';
import { TemplateSlot } from '@/common/components/templates';
import { useLocalize } from '@/src/state/storeHooks';
import { BookmarkRow, type BookmarkTemplateProps } from './BookmarkRow';

/** The translation keys of the card types in the bookmark list, by template name. */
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
    // Cancel the browser's click event: once the modal is closed, the click would hit the row behind the modal.
    event.preventDefault();
    handleClose();
  }
  return (
    <>
      <BookmarkRow {...props} note={t(KINDS[template] ?? 'card')} onPress={() => setOpen(true)} />
      {isOpen && (
        <CardModal docId={docId} onClose={handleClose}>
          {/* Not a Pressable: on the web, a click in the card's full-screen gallery would then close the card, too. */}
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
