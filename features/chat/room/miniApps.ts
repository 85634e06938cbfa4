import type { ComponentType } from 'react';
import { GiphySlot } from '@/common/components/media/GiphySlot';
import type { ChatExtraOption } from '@/src/services/navigation/featureNavigation';
import { FileSlot } from './FileSlot';

/** What the tray below the composer hands to each of its tiles. */
export type MiniAppProps = {
  /** Closes the tray, when the work is done. */
  onClose: () => void;
  /** The members of the conversation. */
  userIds?: readonly string[];
  conversationId: string;
  /** The tile's width in points. */
  size: number;
  /** What the conversation is about. */
  refId?: string;
};
/** `preload` fetches ahead what a browser still has to load for it. */
export type MiniAppSlot = ComponentType<MiniAppProps> & { preload?(): Promise<void> };

/** The tiles of the tray: files and moving pictures for everybody, then what other features offer, as far as it is switched on. */
export function getMiniApps(extraOptions: readonly ChatExtraOption[], chatMicroApps: readonly string[] = [], hasReference = false): MiniAppSlot[] {
  const extra = extraOptions.filter(({ slot, permission, refCondition }) => slot && chatMicroApps.includes(permission) && (!refCondition || hasReference));
  return [FileSlot as MiniAppSlot, GiphySlot as MiniAppSlot, ...extra.map(({ slot }) => slot as MiniAppSlot)];
}
