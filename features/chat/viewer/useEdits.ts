import { useState } from 'react';
import { confirmDiscard } from '@/common/components/dialogs/confirmDiscard';
import { without } from '@/src/core/objects';
import { useLocalize } from '@/src/state/storeHooks';

/** Keeps images that were edited but not sent. Closing the viewer asks before discarding them. */
export function useEdits(close: () => void) {
  const t = useLocalize();
  const [edits, setEdits] = useState<Readonly<Record<string, string>>>({});
  return {
    edits,
    onEdited: (key: string, picture: string) => setEdits({ ...edits, [key]: picture }),
    /** Asks before discarding unsent edits, then closes the viewer. Resolves to false if the user cancels. */
    async onClose(sentKey = '') {
      // The edited image `sentKey` has just been sent, so don't ask whether to discard it.
      const unsent = without(edits, sentKey);
      setEdits(unsent);
      if (Object.keys(unsent).length > 0 && !(await confirmDiscard(t, 'photo_discard'))) return false;
      setEdits({});
      close();
      return true;
    },
  };
}

export type Editing = ReturnType<typeof useEdits>;
