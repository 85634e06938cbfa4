import { useAutoRetry } from '@/common/components/hooks/useAutoRetry';
import { useLocalize } from '@/src/state/storeHooks';
import { GameBubble } from './GameBubble';

type Props = {
  isOwner: boolean;
  state: 'complete' | 'failed' | 'loading';
  isGone: boolean;
  /** Translation key of the text shown when the quiz or poll has been removed. */
  gone: string;
  reload: () => void;
};

/** The placeholder bubble for a game that is loading, failed to load or has been removed. */
export function MissingGame({ isOwner, state, isGone, gone, reload }: Props) {
  const t = useLocalize();
  const canRetry = state === 'failed' && !isGone;
  useAutoRetry(canRetry, reload);
  if (canRetry)
    return <GameBubble isOwner={isOwner} title={t('battle_error_loading')} label={t('list_retry')} onPress={reload} />;
  return <GameBubble isOwner={isOwner} title={isGone ? t(gone) : undefined} />;
}
