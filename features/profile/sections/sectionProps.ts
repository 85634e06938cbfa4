import type { UserProfile, UserTag } from '@/features/people/data/userRecord';

/** A part of a profile page, as the served layout describes it. All but its template may be missing. */
export type ProfileTemplateEntry = {
  /** Names the section in the category "profile". */
  template: string;
  /** Entries with the same one share a box; without it a section stands free. */
  group?: string;
  title?: string;
  options?: readonly { title: string; disabled?: boolean }[];
  /** Nothing can be changed, and a list of tags shows only when there are some. */
  disabled?: boolean;
  /** The picture can be changed. */
  editable?: boolean;
  /** Whose tags are shown: one cluster, which can be edited, or several. */
  clusterId?: string | number;
  clusterIds?: readonly (string | number)[];
  /** The title of the page on which the tags are chosen, and how many must be. */
  header?: string;
  minSelectionRequired?: number;
  filteredByProfile?: number;
  displayAsText?: boolean;
  /** Names the section in usage events. */
  trackingName?: string;
  /** A change takes effect when the app starts anew. */
  refreshingApp?: boolean;
};

export type ShownProfile = UserProfile & { shortBio?: string | null; picBackground?: string | null };

/** What every section of a profile page gets. */
export type ProfileSectionProps = {
  template: ProfileTemplateEntry;
  profile: ShownProfile;
  tags: readonly Pick<UserTag, 'tagId' | 'title' | 'clusterId'>[];
  /** The page that the menu of the profile stands on. */
  page: { title: string | null };
  handlePage: (title: string) => void;
};
