import type { AppNavigationConfig, PushPayload, PushRedirects } from '@/src/services/navigation/featureNavigation';
import { notificationRedirect } from './features';

/** The link path prefix for each document type. */
const DOCUMENT_PATHS: Readonly<Record<string, string>> = {
  battle: '//battle/',
  card: '//card/',
  degree: '//degree/',
  insight: '//insight/',
  lesson: '//learning/',
  poll: '//poll/',
  file: '//file/',
};

/** Returns the link path of a push notification's document, such as "//card/12". Without a document, "//home". */
function documentNotifications({ additionalData = {} }: PushPayload): string {
  const { docId, docIds, type } = additionalData;
  const id = docId ?? (Array.isArray(docIds) ? (docIds[0] as unknown) : undefined);
  const isKnown = typeof type === 'string' && Object.hasOwn(DOCUMENT_PATHS, type);
  return id && isKnown ? `${DOCUMENT_PATHS[type]}${encodeURIComponent(String(id))}` : '//home';
}

/** Maps each push notification type to the link path that it opens. */
export const createLinkConfig = (config: Pick<AppNavigationConfig, 'blackList'>): PushRedirects => ({
  ...notificationRedirect(config),
  adminDocumentMessage: documentNotifications,
  newDocumentAdmin: documentNotifications,
});
