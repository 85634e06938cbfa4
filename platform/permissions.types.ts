/** What the user can allow an app to do. */
export type Ability = 'Camera' | 'Photo' | 'Video' | 'Storage';

export type Permissions = {
  /** What this device asks for before pictures are picked, in order. */
  toPick: readonly Ability[];
  /** Whether nothing can be picked after a refusal; else the system's own picker still opens. */
  isNeededToPick: boolean;
  isGranted(ability: Ability): Promise<boolean>;
  /** Asks the user. Some systems ask only once and then answer by themselves. */
  request(ability: Ability): Promise<boolean>;
  /** Opens the page of the system's settings where the user can change their mind. */
  openSettings(): Promise<void>;
};
