import type { FilterParams } from './tagFilter';

/**
 * The back end's description of the filter for selecting users. `criterias` names the query variable that receives the
 * selected user ids.
 */
export type UserFilterItem = {
  template: string;
  data?: { labels?: readonly { value: string }[]; criterias?: readonly { value: string }[] };
};
type MenuItemData = { title: string; userType: string };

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
