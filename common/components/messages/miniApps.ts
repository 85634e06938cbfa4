import type { ComponentType } from 'react';
import { GiphySlot } from '../media/GiphySlot';
import type { ChatExtraOption } from '@/src/services/navigation/featureNavigation';
import { FileSlot } from './FileSlot';

/** The props that `MiniAppTray` passes to each tile. */
export type MiniAppProps = {
  /** Closes the tray of tiles below the message composer. */
  onClose: () => void;
  /** The members of the conversation. */
  userIds?: readonly string[];
  conversationId: string;
  /** The tile's width in points. */
  size: number;
  /** The id of the document that the conversation is about, if any. */
  refId?: string;
};
/** A tile below the message composer, such as "GIF". `preload` loads the tile's code in advance. */
export type MiniAppSlot = ComponentType<MiniAppProps> & { preload?(): Promise<void> };

/** Picks the tiles of other features, such as polls, that the app configuration enables for this conversation. */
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

/** The tiles below the message composer: file, GIF, and the `extraOptions` of other features, such as polls. */
export function getChatMiniApps(
  chatMicroApps: readonly string[] = [],
  extraOptions: readonly ChatExtraOption[] = [],
  hasReference = false,
): MiniAppSlot[] {
  return [FileSlot, GiphySlot, ...getExtraOptions(extraOptions, chatMicroApps, hasReference)];
}
