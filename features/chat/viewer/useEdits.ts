import { useState } from 'react';
import { useLocalize } from '@/common/components/connected';
import { isDiscarded } from '@/common/components/hooks/isDiscarded';
import { without } from '@/src/core/objects';

/** The edited, unsent pictures of a viewer, by page key. Closing the viewer asks before they are discarded. */
export function useEdits(close: () => void) {
  const t = useLocalize();
  const [edits, setEdits] = useState<Readonly<Record<string, string>>>({});
  return {
    edits,
    onEdited: (key: string, picture: string) => setEdits({ ...edits, [key]: picture }),
    /** Resolves to false when the user stays. `sentKey` is the page whose edit has just been sent. */
    async onClose(sentKey = '') {
      const unsent = without(edits, sentKey);
      setEdits(unsent);
      if (Object.keys(unsent).length > 0 && !(await isDiscarded(t, 'photo_discard'))) return false;
      setEdits({});
      close();
      return true;
    },
  };
}

export type Editing = ReturnType<typeof useEdits>;
