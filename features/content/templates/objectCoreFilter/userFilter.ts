import type { FilterParams } from './tagFilter';

/** What the served description says of a filter by people: two titles, and the variable that takes their ids. */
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
