import { useRef, useState } from 'react';
import { MiniAppButton } from '@/common/components/messages/MiniAppButton';
import type { BattleType } from './data/battleDocument';
import GameSheet from './GameSheet';

/** Props that the chat composer's attachment tray passes to each of its buttons. */
export type SlotProps = { userIds?: readonly string[]; conversationId: string; size: number; onClose?: () => void };

const looks = {
  battleQuiz: { icon: 'battle', label: 'message_list_battleQuiz' },
  poll: { icon: 'poll', label: 'message_list_poll' },
} as const;

/** A button in the chat composer's attachment tray. It opens a bottom sheet for choosing a quiz or poll. */
export function GameTile({
  type,
  size,
  onClose,
  onChoose,
}: Pick<SlotProps, 'size' | 'onClose'> & { type: BattleType; onChoose: (docId: string) => void }) {
  const [isOpen, setOpen] = useState(false);
  /** The quiz or poll chosen in the sheet. A ref, because the sheet's close callback would see stale state. */
  const chosen = useRef<string>(undefined);
  function finish() {
    setOpen(false);
    const docId = chosen.current;
    if (!docId) return;
    chosen.current = undefined;
    onChoose(docId);
    onClose?.();
  }
  return (
    <>
      <MiniAppButton {...looks[type]} size={size} onPress={() => setOpen(true)} />
      {isOpen && <GameSheet type={type} onChoose={(docId) => (chosen.current = docId)} onClose={finish} />}
    </>
  );
}
