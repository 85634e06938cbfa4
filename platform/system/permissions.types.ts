/** What the user allows. Choosing pictures needs no permission: the system's own picker hands over the chosen ones alone. */
export type Permissions = {
  hasCamera(): Promise<boolean>;
  /** Some systems ask only once and then answer by themselves. */
  askForCamera(): Promise<boolean>;
  /** Opens the page of the system's settings where the user can change their mind. */
  openSettings(): Promise<void>;
  /** Opens the system settings where the app's notifications are switched on. */
  openNotificationSettings(): Promise<void>;
};
