import { useState } from 'react';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { DocumentLine } from '@/common/components/documents/DocumentLine';
import { Touchable } from '@/common/components/Touchable';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLang } from '@/src/state/useLang';
import { actions, selectors } from './data/documentDraft';
import { inLanguage, placesOf } from './data/draftVersions';
import { DraftCardWindow } from './DraftCardWindow';
import { draftsStyles } from './drafts.styles';

/** Where a draft is looked at as its readers will see it. */
const PLAYERS: Readonly<Record<string, (docId: string, lang: string) => string>> = {
  lesson: (docId, lang) => `lessonDraft/${docId}/${lang}`,
  insight: (docId, lang) => `insightDraft/${docId}/${lang}`,
  battle: (docId) => `battleDraft/battleQuiz/${docId}`,
  poll: (docId) => `battleDraft/poll/${docId}`,
};

/** A draft in the list. It opens in the language in which it stands there. */
export function DraftItem({ docId }: { docId: string }) {
  const t = useLocalize();
  const send = useSend();
  const { execute } = useRouter();
  const { lang } = useLang();
  const draft = useSelect(selectors.draftById, docId);
  const filter = useSelect(selectors.filter)?.params ?? {};
  const [isOpen, setOpen] = useState(false);
  const version = inLanguage(draft?.versions ?? [], filter, lang);
  if (!draft || !version) return null;

  const { type, pages } = version;
  function open() {
    if (type === 'card') {
      send(actions.getDetailDraftCard(docId));
      setOpen(true);
    } else if (PLAYERS[type]) execute(PLAYERS[type](docId, version!.lang));
  }
  return (
    <>
      <Touchable onPress={open} style={draftsStyles.style.row}>
        <DocumentLine document={version} note={t((type === 'card' && pages[0]?.type) || type)} foot={placesOf(draft, version, filter, t)} />
      </Touchable>
      {isOpen && <DraftCardWindow docId={docId} onClose={() => setOpen(false)} />}
    </>
  );
}
