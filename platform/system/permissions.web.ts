import type { Permissions } from './permissions.types';

/** A browser asks by itself, at the moment it has to. */
export const permissions: Permissions = {
  hasCamera: async () => true,
  askForCamera: async () => true,
  openSettings: async () => {},
  openNotificationSettings: async () => {},
};
