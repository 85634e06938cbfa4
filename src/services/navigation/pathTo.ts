import { NavigationService } from '@/src/core/NavigationService';
import { compareObjects } from '@/src/core/objects';
import { router } from './router';

/** The router path to e.g. an event or a document. `kind` is its type. Undefined if this build has no screen for it. */
export function pathTo(kind: string, id: string): string | undefined {
  const path = `//${encodeURIComponent(kind)}/${encodeURIComponent(id)}`;
  return NavigationService.hasRoute(router.screenOf(path) ?? '') ? path : undefined;
}

/** Whether a path resolves to the currently focused screen. */
export function isCurrentScreenPath(path: string): boolean {
  const { name = '', params } = NavigationService.getCurrentRoute() ?? {};
  const currentPath = router.getPathByScreenName(name, params as Record<string, unknown> | undefined);
  return currentPath !== undefined && compareObjects(router.execute(currentPath), router.execute(path));
}
