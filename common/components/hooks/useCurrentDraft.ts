import { useState } from 'react';

/**
 * Returns what the user has typed, unless the text that was edited (`from`) has been changed elsewhere since. Checks only
 * what was typed before the editor opened: a later version must not replace what the user is typing.
 */
export function useCurrentDraft<Draft extends { from?: string }>(draft: Draft | undefined, saved: string) {
  const [opened] = useState({ draft, saved });
  const isOutdated = draft === opened.draft && (draft?.from ?? opened.saved) !== opened.saved;
  return isOutdated ? undefined : draft;
}
