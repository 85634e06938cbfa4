/** System permissions. Picking images needs none: the system picker shares only the selected files. */
export type Permissions = {
  hasCamera(): Promise<boolean>;
  /** Requests the camera permission. Some systems prompt only once: later calls return the current setting. */
  askForCamera(): Promise<boolean>;
  /** Opens the app's system settings, where the user can change permissions. */
  openSettings(): Promise<void>;
  /** Opens the system settings where the app's notifications are switched on. */
  openNotificationSettings(): Promise<void>;
};
