import { NavigationService } from '@/src/core/NavigationService';
import { compareObjects } from '@/src/core/objects';
import { router } from '@/src/services/navigation/router';

const find = (id: string | number, ...kinds: readonly string[]) =>
  kinds.map((kind) => `//${encodeURIComponent(kind)}/${encodeURIComponent(id)}`).find((path) => router.execute(path));

/** Where something opens that the back end names by its kind and id; nothing when no page of this app shows it. */
export const pathToObject = (notion: string, ocId: string) => find(ocId, notion);

/** A document without a page of its own, such as an answer, opens on its comments. */
export const pathToDocument = (type: string, docId: string) => find(docId, type, 'comments');

/** What somebody wrote about a document stands among its comments; only an answer stands on the page of its question. */
export const pathToWords = (type: string, docId: string) => (type === 'question' ? pathToDocument(type, docId) : find(docId, 'comments', type));

/** Whether the page that a path opens is the one in front. */
export function leadsToFront(path: string): boolean {
  const { name = '', params } = NavigationService.getCurrentRoute() ?? {};
  const front = router.getPathByScreenName(name, params as Record<string, unknown> | undefined);
  return front !== undefined && compareObjects(router.execute(front), router.execute(path));
}
