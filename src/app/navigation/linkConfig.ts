import type { AppNavigationConfig, PushPayload, PushRedirects } from '@/src/services/navigation/featureNavigation';
import { notificationRedirect } from './features';

/** Where documents of each type open. */
const DOCUMENT_PATHS: Readonly<Record<string, string>> = {
  battle: '//battle/',
  card: '//card/',
  degree: '//degree/',
  insight: '//insight/',
  lesson: '//learning/',
  poll: '//poll/',
  file: '//file/',
};

/** The page of the document that a push is about, or the home page when there is none. */
function documentNotifications({ additionalData = {} }: PushPayload): string {
  const { docId, docIds, type } = additionalData;
  const id = docId ?? (Array.isArray(docIds) ? (docIds[0] as unknown) : undefined);
  const isKnown = typeof type === 'string' && Object.hasOwn(DOCUMENT_PATHS, type);
  return id && isKnown ? `${DOCUMENT_PATHS[type]}${encodeURIComponent(String(id))}` : '//home';
}

/** By push type, the router path that an opened push leads to. */
export const createLinkConfig = (config: Pick<AppNavigationConfig, 'blackList'>): PushRedirects => ({
  ...notificationRedirect(config),
  adminDocumentMessage: documentNotifications,
  newDocumentAdmin: documentNotifications,
});
