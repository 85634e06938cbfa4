import { useLocalize } from '@/common/components/connected';
import { useAutoRetry } from '@/common/components/hooks/useAutoRetry';
import { GameBubble } from './GameBubble';

type Props = {
  isOwner: boolean;
  state: 'complete' | 'failed' | 'loading';
  isGone: boolean;
  /** Translation key that says so. */
  gone: string;
  reload: () => void;
};

/** Stands in a conversation where a game would that is on its way, could not be had, or has been withdrawn. */
export function MissingGame({ isOwner, state, isGone, gone, reload }: Props) {
  const t = useLocalize();
  const canBeHad = state === 'failed' && !isGone;
  useAutoRetry(canBeHad, reload);
  if (canBeHad)
    return <GameBubble isOwner={isOwner} title={t('battle_error_loading')} label={t('list_retry')} onPress={reload} />;
  return <GameBubble isOwner={isOwner} title={isGone ? t(gone) : undefined} />;
}
