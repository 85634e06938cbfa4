import type { FilterParams } from './tagFilter';

/** The server's description of a filter for choosing users. */
export type UserFilterItem = {
  template: string;
  data?: { labels?: readonly { value: string }[]; criterias?: readonly { value: string }[] };
};
type MenuItemData = { title: string; userType: string };

/** The name of the query variable for the chosen users' ids, e.g. "ownerIds". */
export const userTypeOf = ({ data }: UserFilterItem) => data?.criterias?.[0]?.value ?? 'ownerIds';

export type UserFilterMenuProps = {
  mockItem: UserFilterItem;
  params: FilterParams | null;
  onPress: (mockItem: UserFilterItem, menuItemData: MenuItemData) => void;
};
export type UserFilterPageProps = {
  menuItemData: MenuItemData;
  params: FilterParams | null;
  onParamsChange: (params: FilterParams) => void;
  onPressBack: () => void;
};
