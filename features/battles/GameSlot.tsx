import { useEffect, useRef, useState } from 'react';
import { useSend } from '@/common/components/connected';
import { lazily } from '@/common/components/lazily';
import { MiniAppButton } from '@/common/components/MiniAppButton';
import { useRouter } from '@/src/services/navigation/useRouter';
import type { BattleType } from './data/battleDocument';
import { actions } from './data/battles';

/** What the composer's tray hands to its tiles. */
type SlotProps = { userIds?: readonly string[]; conversationId: string; size: number; onClose?: () => void };

const GameSheet = lazily(() => import('./GameSheet'), { isPart: true });

const looks = {
  battleQuiz: { icon: 'battle', label: 'message_list_battleQuiz' },
  poll: { icon: 'poll', label: 'message_list_poll' },
} as const;

/** A tile that opens a list of games; the tray closes once one is chosen. */
function GameTile({ type, size, onClose, onChoose }: Pick<SlotProps, 'size' | 'onClose'> & { type: BattleType; onChoose: (docId: string) => void }) {
  const [isOpen, setOpen] = useState(false);
  useEffect(() => void GameSheet.preload(), []);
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

/** Challenges the members of a conversation. */
export function BattleSlot({ userIds, conversationId, ...tile }: SlotProps) {
  const { navigate } = useRouter();
  const challenge = (docId: string) =>
    navigate('battleIntro', { docId, type: 'battleQuiz', direct: true, userIds, conversationId, goHome: { conversationId } });
  return <GameTile type="battleQuiz" {...tile} onChoose={challenge} />;
}

/** Sends a poll into a conversation. */
export function PollSlot({ conversationId, size, onClose }: SlotProps) {
  const send = useSend();
  return <GameTile type="poll" size={size} onClose={onClose} onChoose={(docId) => send(actions.postReference(conversationId, docId))} />;
}
