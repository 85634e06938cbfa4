import { useRef, useState } from 'react';
import { MiniAppButton } from '@/common/components/messages/MiniAppButton';
import type { BattleType } from './data/battleDocument';
import GameSheet from './GameSheet';

/** What the composer's tray hands to its tiles. */
export type SlotProps = { userIds?: readonly string[]; conversationId: string; size: number; onClose?: () => void };

const looks = {
  battleQuiz: { icon: 'battle', label: 'message_list_battleQuiz' },
  poll: { icon: 'poll', label: 'message_list_poll' },
} as const;

/** A tile that opens a list of games; the tray closes once one is chosen. */
export function GameTile({
  type,
  size,
  onClose,
  onChoose,
}: Pick<SlotProps, 'size' | 'onClose'> & { type: BattleType; onChoose: (docId: string) => void }) {
  const [isOpen, setOpen] = useState(false);
  /** Not a state: the sheet tells of its end through the function that it was opened with. */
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
