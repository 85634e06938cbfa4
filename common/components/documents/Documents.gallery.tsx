import { useEffect } from 'react';
import { View } from 'react-native';
import * as document from '@/features/content/data/document';
import { useAppDispatch } from '@/src/state/storeHooks';
import { FeedBar } from './FeedBar';
import { ToggleButtonConnect } from './ToggleButtonConnect';

const KNOWN = [
  { docId: 'new', all: { vote: 0, comment: 0 }, me: { vote: 0, bookmark: 0 } },
  { docId: 'liked', all: { vote: 1500, comment: 12 }, me: { vote: 1, bookmark: 1 } },
];

/** Shows a sample document's action buttons (like, bookmark, …), after adding the sample documents to the store. */
function Buttons({ docId, isOnPicture = false }: { docId: string; isOnPicture?: boolean }) {
  const dispatch = useAppDispatch();
  useEffect(() => dispatch(document.actions.addDocumentList(KNOWN)), [dispatch]);
  const look = { docId, whiteMod: isOnPicture, withShadow: isOnPicture };
  return (
    <View style={{ flexDirection: 'row', gap: 8, padding: 12, backgroundColor: isOnPicture ? 'tan' : 'white' }}>
      <ToggleButtonConnect.Like {...look} />
      <ToggleButtonConnect.Comment {...look} />
      <ToggleButtonConnect.Bookmark {...look} />
      <ToggleButtonConnect.Share {...look} onSharePress={() => {}} />
    </View>
  );
}

export const states = {
  New: () => <Buttons docId="new" />,
  'Liked and kept': () => <Buttons docId="liked" />,
  'On a picture': () => <Buttons docId="liked" isOnPicture />,
  'Under a card': () => <FeedBar docId="liked" date="2026-01-01" />,
  'Under a question that waits': () => <FeedBar docId="new" date="2026-01-01" hideLike pending />,
};
