import { useState } from 'react';
import * as conversation from '@/features/chat/data/conversation';
import { useAppDispatch } from '@/src/state/storeHooks';
import { lazily } from '../page/lazily';
import { MiniAppButton } from '../messages/MiniAppButton';

/** The GIF or sticker that the user picked, with its size in pixels. */
export type PickedGif = { url: string; dimensions: { width: number; height: number }; type: 'image' | 'sticker' };

export type GifPickerProps = {
  onPick: (gif: PickedGif) => void;
  /** Called once the sheet has closed, including after a pick. */
  onClose: () => void;
};

const GifPicker = lazily(() => import('./GifPicker'), { isPart: true });

/** A tile that opens the GIF picker. */
function GifTile({ label, size, onPick }: { label?: string; size?: number; onPick: (gif: PickedGif) => void }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <MiniAppButton icon="gif" label={label} size={size} onPress={() => setOpen(true)} />
      {isOpen && <GifPicker onPick={onPick} onClose={() => setOpen(false)} />}
    </>
  );
}

/** The GIF tile in a conversation's composer. The picked GIF is sent immediately. */
export function GiphySlot({ conversationId, size }: { conversationId?: string; size?: number }) {
  const dispatch = useAppDispatch();
  return (
    <GifTile
      label="chat_giphy_message"
      size={size}
      onPick={(gif) => conversationId && dispatch(conversation.actions.postAttachement(conversationId, gif))}
    />
  );
}
GiphySlot.preload = GifPicker.preload;

/** The GIF tile beside a comment input. The parent screen sends the picked GIF. */
export const GiphyCommentSlot = ({
  size = 70,
  handleSendGiphy,
}: {
  size?: number;
  handleSendGiphy: (...gif: [PickedGif['url'], PickedGif['dimensions'], PickedGif['type']]) => void;
}) => <GifTile size={size} onPick={({ url, dimensions, type }) => handleSendGiphy(url, dimensions, type)} />;
