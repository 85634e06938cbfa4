import type { Permissions } from './permissions.types';

/** The browser prompts for a permission itself when it is needed. */
export const permissions: Permissions = {
  hasCamera: async () => true,
  askForCamera: async () => true,
  openSettings: async () => {},
  openNotificationSettings: async () => {},
};
