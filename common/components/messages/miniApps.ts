import type { ComponentType } from 'react';
import { GiphySlot } from '../media/GiphySlot';
import type { ChatExtraOption } from '@/src/services/navigation/featureNavigation';
import { FileSlot } from './FileSlot';

/** The props that `MiniAppTray` passes to each tile. */
export type MiniAppProps = {
  /** Closes the tray. A tile calls it when it is done. */
  onClose: () => void;
  /** The members of the conversation. */
  userIds?: readonly string[];
  conversationId: string;
  /** The tile's width in points. */
  size: number;
  /** The id of the document that the conversation is about, if any. */
  refId?: string;
};
/** A tile component. The optional `preload` loads its lazy code in advance. */
export type MiniAppSlot = ComponentType<MiniAppProps> & { preload?(): Promise<void> };

/**
 * Returns the composer's tray tiles that other features supply (battles, polls), limited to those that the app
 * configuration enables for this conversation.
 */
function getExtraOptions(
  extraOptions: readonly ChatExtraOption[],
  chatMicroApps: readonly string[],
  hasReference: boolean,
): MiniAppSlot[] {
  return extraOptions
    .filter(
      ({ slot, permission, refCondition }) =>
        slot && chatMicroApps.includes(permission) && (!refCondition || hasReference),
    )
    .map(({ slot }) => slot as MiniAppSlot);
}

/**
 * The tiles of the composer's tray: file and GIF, then the tiles that other features (battles, polls) supply in
 * `extraOptions`.
 */
export function getChatMiniApps(
  chatMicroApps: readonly string[] = [],
  extraOptions: readonly ChatExtraOption[] = [],
  hasReference = false,
): MiniAppSlot[] {
  return [FileSlot, GiphySlot, ...getExtraOptions(extraOptions, chatMicroApps, hasReference)];
}
