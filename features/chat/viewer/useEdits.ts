import { useState } from 'react';
import { useLocalize } from '@/common/components/connected';
import { confirmDiscard } from '@/common/components/hooks/confirmDiscard';
import { without } from '@/src/core/objects';

/**
 * Holds the images that were edited in the viewer but not sent, keyed by viewer page. Closing the viewer asks before
 * discarding them.
 */
export function useEdits(close: () => void) {
  const t = useLocalize();
  const [edits, setEdits] = useState<Readonly<Record<string, string>>>({});
  return {
    edits,
    onEdited: (key: string, picture: string) => setEdits({ ...edits, [key]: picture }),
    /**
     * Closes the viewer, asking first if edited images are unsent; resolves to false if the user cancels. `sentKey` is
     * the key of an image that was just sent and so doesn't count.
     */
    async onClose(sentKey = '') {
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
