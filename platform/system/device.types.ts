/** Information about the device and the installed app. Unknown values are empty strings. */
export type Device = {
  platform: 'ios' | 'android' | 'web';
  /** The app's version, such as "1.8.57". */
  version: string;
  build: string;
  brand: string;
  model: string;
  systemVersion: string;
  /** The user's language and region, such as "de-AT". */
  locale(): string;
  /** The user's country, such as "DE", or null. */
  country(): string | null;
};
