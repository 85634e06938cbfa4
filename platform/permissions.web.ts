import type { Permissions } from './permissions.types';

/** A browser asks by itself, at the moment it has to. */
export const permissions: Permissions = {
  toPick: [],
  isNeededToPick: false,
  isGranted: async () => true,
  request: async () => true,
  openSettings: async () => {},
};
