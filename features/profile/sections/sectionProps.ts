import type { UserProfile, UserTag } from '@/features/people/data/userRecord';

/** A profile section as the server's layout defines it. Only `template` is required. */
export type ProfileTemplateEntry = {
  /** The template name in the "profile" category. */
  template: string;
  /** Sections with the same group share a box. A section without a group has no box. */
  group?: string;
  title?: string;
  options?: readonly { title: string; disabled?: boolean }[];
  /** Makes the section read-only. A read-only tag section is hidden when empty. */
  disabled?: boolean;
  /** Whether the profile photo can be changed. */
  editable?: boolean;
  /** The tags to show: those of one cluster (`clusterId`, editable) or of several (`clusterIds`, read-only). */
  clusterId?: string | number;
  clusterIds?: readonly (string | number)[];
  /** The heading of the tag selection screen, and the minimum number of tags to select. */
  header?: string;
  minSelectionRequired?: number;
  filteredByProfile?: number;
  displayAsText?: boolean;
  /** The section's name in analytics events. */
  trackingName?: string;
  /** Whether a change requires an app restart. */
  refreshingApp?: boolean;
};

export type ShownProfile = UserProfile & { shortBio?: string | null; picBackground?: string | null };

/** Props of every profile section template. */
export type ProfileSectionProps = {
  template: ProfileTemplateEntry;
  profile: ShownProfile;
  tags: readonly Pick<UserTag, 'tagId' | 'title' | 'clusterId'>[];
  /** The selected tab of the profile menu. */
  page: { title: string | null };
  handlePage: (title: string) => void;
};
