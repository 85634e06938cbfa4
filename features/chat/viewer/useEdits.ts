import { useState } from 'react';
import { useDiscardQuestion } from '@/common/components/hooks/useDiscardQuestion';
import { without } from '@/src/core/objects';

/** Keeps images that were edited but not sent. Closing the viewer asks before discarding them. */
export function useEdits(close: () => void) {
  const [edits, setEdits] = useState<Readonly<Record<string, string>>>({});
  const mayClose = useDiscardQuestion(Object.keys(edits).length > 0, 'photo_discard');
  function discard() {
    setEdits({});
    close();
  }
  return {
    edits,
    onEdited: (key: string, picture: string) => setEdits({ ...edits, [key]: picture }),
    /** Closes the viewer without asking. */
    discard,
    /** Asks before discarding unsent edits, then closes the viewer. Resolves to false if the user cancels. */
    async onClose(sentKey = '') {
      // The edited image `sentKey` has just been sent, so don't ask whether to discard it.
      const unsent = without(edits, sentKey);
      setEdits(unsent);
      if (Object.keys(unsent).length > 0 && !(await mayClose())) return false;
      discard();
      return true;
    },
  };
}

export type Editing = ReturnType<typeof useEdits>;
