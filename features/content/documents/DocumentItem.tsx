import { useEffect, useEffectEvent, useState } from 'react';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { ImageOpti } from '@/common/components/ImageOpti';
import { Touchable } from '@/common/components/Touchable';
import { customFormattedDate } from '@/src/core/dates';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLang } from '@/src/state/useLang';
import { CardComponent } from './CardComponent';
import { documentsStyles } from './documents.styles';
import { usePreviewDocument } from './usePreviewDocument';

type Props = {
  docId: string;
  /** Kinds that open over the list. */
  modalTypes?: readonly string[];
  disableType?: boolean;
};

const CARDS = ['card'] as const;

/** A document in a list. */
export function DocumentItem({ docId, modalTypes = CARDS, disableType = false }: Props) {
  const t = useLocalize();
  const { lang } = useLang();
  const { execute } = useRouter();
  const { document, getDocument } = usePreviewDocument(docId);
  const [isOpen, setOpen] = useState(false);
  const isMissing = document === undefined;
  const load = useEffectEvent(getDocument);
  useEffect(() => {
    if (isMissing) load();
  }, [isMissing]);
  if (!document) return null;

  const { title, type, updateDate, picCover, picCard, picThumb, me } = document;
  const picture = picCover || picCard || picThumb;
  const isAnswered = Boolean(me?.quizzAnswerParams);
  const sheet = documentsStyles.style;
  return (
    <>
      <Touchable
        disabled={isOpen}
        onPress={() => (modalTypes.includes(type) ? setOpen(true) : execute(`${type}/${encodeURIComponent(docId)}`))}
        style={sheet.row}
      >
        <View style={sheet.texts}>
          <Text numberOfLines={2} style={sheet.title}>
            {title}
          </Text>
          {isAnswered && <Text style={sheet.answered}>{t('suggestion_question_answer')}</Text>}
          {!isAnswered && !disableType && <Text style={sheet.type}>{t(type)}</Text>}
          <Text style={sheet.date}>{customFormattedDate(updateDate, 'L', lang)}</Text>
        </View>
        {picture ? <ImageOpti source={{ uri: picture }} format="thumb" style={sheet.picture} /> : null}
      </Touchable>
      {isOpen && (
        <Modal transparent animationType="fade" onRequestClose={() => setOpen(false)}>
          <View style={sheet.overList}>
            <Pressable accessibilityLabel={t('close')} onPress={() => setOpen(false)} style={StyleSheet.absoluteFill} />
            <CardComponent docId={docId} onClose={() => setOpen(false)} />
          </View>
        </Modal>
      )}
    </>
  );
}
