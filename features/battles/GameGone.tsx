import { Notice } from '@/common/components/page/Notice';
import { Page } from '@/common/components/page/Page';
import type { BattleType } from './data/battleDocument';

/** Shown in place of a quiz, poll or game that has been removed. */
export function GameGone({ type, onClose }: { type: BattleType; onClose: () => void }) {
  const [icon, text] = type === 'poll' ? (['poll', 'poll_gone'] as const) : (['battle', 'battle_gone'] as const);
  return (
    <Page onBack={onClose}>
      <Notice icon={icon} text={text} action={{ label: 'go_back', onPress: onClose }} />
    </Page>
  );
}
