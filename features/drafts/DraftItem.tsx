import { useState } from 'react';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { DocumentLine } from '@/common/components/documents/DocumentLine';
import { Touchable } from '@/common/components/Touchable';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLang } from '@/src/state/useLang';
import { actions, type DraftVersion, selectors } from './data/documentDraft';
import { inLanguage, placesOf } from './data/draftVersions';
import { DraftCardWindow } from './DraftCardWindow';
import { draftsStyles } from './drafts.styles';

/** Where a draft is looked at as its readers will see it. */
const PLAYERS: Readonly<Record<string, (docId: string, version: DraftVersion) => Parameters<ReturnType<typeof useRouter>['navigate']>>> = {
  lesson: (lessonId, { lang }) => ['lessonContentDraft', { lessonId, lang, pageIndex: 0 }],
  insight: (insightId, { lang }) => ['insightDraft', { insightId, lang, pageIndex: 0 }],
  battle: (docId, { langId }) => ['battleDraftWebview', { docId, type: 'battleQuiz', langId }],
  poll: (docId, { langId }) => ['battleDraftWebview', { docId, type: 'poll', langId }],
};

/** A draft in the list. It opens in the language in which it stands there. */
export function DraftItem({ docId }: { docId: string }) {
  const t = useLocalize();
  const send = useSend();
  const { navigate } = useRouter();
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
    } else if (PLAYERS[type]) navigate(...PLAYERS[type](docId, version!));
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
