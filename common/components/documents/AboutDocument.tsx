import { isCurrentScreenPath, pathTo } from '@/src/services/navigation/pathTo';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import { Icon } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { aboutDocumentStyles } from './AboutDocument.styles';
import { useReferredDocument } from './useReferredDocument';
import { ShortText } from '../text/ShortText';

/** A link to the document that a note or a comment thread is about. */
export function AboutDocument({ docId }: { docId: string }) {
  const t = useLocalize();
  const { execute } = useRouter();
  const document = useReferredDocument(docId);
  const page = document && (pathTo(document.type, docId) ?? pathTo('comments', docId));
  // The link is disabled when it would lead to the screen that the user is already on.
  const path = page && !isCurrentScreenPath(page) ? page : undefined;
  const sheet = aboutDocumentStyles.style;
  if (!document) return null;
  return (
    <Touchable accessibilityRole="link" disabled={!path} onPress={() => path && execute(path)} style={sheet.row}>
      <ShortText style={sheet.text}>{t('about_document', { title: document.title })}</ShortText>
      {path && <Icon icon="right-open" size={12} style={sheet.glyph} />}
    </Touchable>
  );
}
