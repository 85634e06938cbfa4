import { useState } from 'react';
import { CardModal } from '@/common/components/documents/CardModal';
import { DocumentLine } from '@/common/components/documents/DocumentLine';
import { Touchable } from '@/common/components/buttons/Touchable';
import { withCapital } from '@/src/core/objects';
import { pathTo } from '@/src/services/navigation/pathTo';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useReferredDocument } from '@/common/components/documents/useReferredDocument';
import { useLocalize } from '@/src/state/storeHooks';
import { documentsStyles } from './documents.styles';

type Props = {
  docId: string;
  /** The document types that open in a modal instead of a screen. */
  modalTypes?: readonly string[];
  disableType?: boolean;
};

const CARDS = ['card'] as const;

/** A row of the document list. */
export function DocumentItem({ docId, modalTypes = CARDS, disableType = false }: Props) {
  const t = useLocalize();
  const { execute } = useRouter();
  const document = useReferredDocument(docId);
  const [isOpen, setOpen] = useState(false);
  if (!document) return null;

  const { type, me } = document;
  const isAnswered = Boolean(me?.quizzAnswerParams);
  const kind = disableType ? undefined : t(type);
  const isModal = modalTypes.includes(type);
  const path = pathTo(type, docId);
  return (
    <>
      <Touchable
        disabled={isOpen || !(isModal || path)}
        onPress={() => (isModal ? setOpen(true) : path && execute(path))}
        style={documentsStyles.style.row}
      >
        <DocumentLine
          document={document}
          note={isAnswered ? withCapital(t('suggestion_question_answer')) : kind}
          isMarked={isAnswered}
        />
      </Touchable>
      {isOpen && <CardModal docId={docId} onClose={() => setOpen(false)} />}
    </>
  );
}
