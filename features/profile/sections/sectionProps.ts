import type { UserProfile, UserTag } from '@/features/people/data/userRecord';

/** A profile section as the server's layout defines it. Only `template` is required. */
export type ProfileTemplateEntry = {
  /** The name of the component that renders this section, as registered in the template category "profile". */
  template: string;
  /** Sections with the same `group` share a white box. */
  group?: string;
  title?: string;
  options?: readonly { title: string; disabled?: boolean }[];
  /** Makes the section read-only. A read-only tag section is hidden when empty. */
  disabled?: boolean;
  /** Whether the profile photo can be changed. */
  editable?: boolean;
  /** The tag cluster that the section shows, such as the user's interests. The user can edit these tags. */
  clusterId?: string | number;
  /** Shows the user's tags of several tag clusters, e.g. country and city. The user cannot edit them here. */
  clusterIds?: readonly (string | number)[];
  /** The heading of the screen on which the user edits this section's tags. */
  header?: string;
  /** How many of the section's tags the user must select. */
  minSelectionRequired?: number;
  filteredByProfile?: number;
  displayAsText?: boolean;
  /** The section's name in analytics events. */
  trackingName?: string;
  /** Whether the app must restart after the user saves a change to this section. */
  refreshingApp?: boolean;
};

export type ShownProfile = UserProfile & { shortBio?: string | null; picBackground?: string | null };

/** Props of every profile section template. */
export type ProfileSectionProps = {
  template: ProfileTemplateEntry;
  profile: ShownProfile;
  tags: readonly Pick<UserTag, 'tagId' | 'title' | 'clusterId'>[];
  /** The entry that is selected in the profile's menu, identified by its title. */
  page: { title: string | null };
  handlePage: (title: string) => void;
};
