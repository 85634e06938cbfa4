import { leadsToFront, pathTo } from '@/features/notifications/data/pathTo';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '../connected';
import { Icon } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { aboutDocumentStyles } from './AboutDocument.styles';
import { useReferredDocument } from './useReferredDocument';
import { ShortText } from '../text/ShortText';

/** What a note or comments were written about, and the way there. */
export function AboutDocument({ docId }: { docId: string }) {
  const t = useLocalize();
  const { execute } = useRouter();
  const document = useReferredDocument(docId);
  const page = document && (pathTo(document.type, docId) ?? pathTo('comments', docId));
  // Comments that are all there is of it lead nowhere else.
  const path = page && !leadsToFront(page) ? page : undefined;
  const sheet = aboutDocumentStyles.style;
  if (!document) return null;
  return (
    <Touchable accessibilityRole="link" disabled={!path} onPress={() => path && execute(path)} style={sheet.row}>
      <ShortText style={sheet.text}>{t('about_document', { title: document.title })}</ShortText>
      {path && <Icon icon="right-open" size={12} style={sheet.glyph} />}
    </Touchable>
  );
}
