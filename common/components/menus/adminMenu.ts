import * as grants from '@/features/people/data/grants';
import * as me from '@/features/people/data/me';
import { NavigationService } from '@/src/core/NavigationService';
import type { RouteName } from '@/src/core/routeNames';
import { useSelect } from '@/src/state/storeHooks';

type GrantsRoot = Parameters<typeof grants.selectors.hasGrant>[0];
type AdminEntry = { label: string; routeName: RouteName; event?: string; params?: Record<string, unknown> };

/** Selectors for the permissions that decide which admin screens a user may open. */
export const adminRights = {
  canInvite: (state: GrantsRoot) => grants.selectors.hasGrant(state, 'manageInvite'),
  isBoGranted: me.selectors.isBoGranted,
};

const INVITATIONS: readonly AdminEntry[] = [
  { label: 'code_generation', routeName: 'codeGeneratorCategory' },
  { label: 'code_list', routeName: 'inviteCodeListCategory' },
];
const BACK_OFFICE: readonly AdminEntry[] = [
  {
    label: 'unpublished_content',
    routeName: 'UnpublishedContentStack',
    event: 'unpublishedContent',
    params: { title: 'unpublished_content' },
  },
];

/** The admin menu's entries for the given permissions. When there are none, the menu is hidden. */
export const adminEntries = ({ canInvite, isBoGranted }: { canInvite: boolean; isBoGranted: boolean }) =>
  [...(canInvite ? INVITATIONS : []), ...(isBoGranted ? BACK_OFFICE : [])].filter(({ routeName }) =>
    NavigationService.hasRoute(routeName),
  );

/** The admin menu's entries for the signed-in user. */
export const useAdminEntries = () =>
  adminEntries({ canInvite: useSelect(adminRights.canInvite), isBoGranted: useSelect(adminRights.isBoGranted) });
