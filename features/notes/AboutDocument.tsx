import { Text } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { useReferredDocument } from '@/common/components/documents/useReferredDocument';
import { Icon } from '@/common/components/Icon';
import { Touchable } from '@/common/components/Touchable';
import { pathToDocument } from '@/features/notifications/data/pathTo';
import { useRouter } from '@/src/services/navigation/useRouter';
import { notesStyles } from './notes.styles';

/** What the note was written about, and the way there. */
export function AboutDocument({ docId }: { docId: string }) {
  const t = useLocalize();
  const { execute } = useRouter();
  const document = useReferredDocument(docId);
  const path = document && pathToDocument(document.type, docId);
  const sheet = notesStyles.style;
  if (!document) return null;
  return (
    <Touchable accessibilityRole="link" disabled={!path} onPress={() => path && execute(path)} style={sheet.about}>
      <Text numberOfLines={1} style={sheet.aboutText}>
        {t('note_about', { title: document.title })}
      </Text>
      {path && <Icon icon="right-open" size={12} style={sheet.aboutGlyph} />}
    </Touchable>
  );
}
