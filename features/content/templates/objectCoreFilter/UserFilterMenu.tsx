import { useEffect, useEffectEvent } from 'react';
import { MenuItem, summaryOf } from '@/common/components/filters/MenuItem';
import * as users from '@/features/people/data/users';
import { getFullName } from '@/src/core/getFullName';
import * as network from '@/src/state/network';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { type UserFilterMenuProps, userTypeOf } from './userFilter';

/** The filter menu row that summarises the selected users. */
export function UserFilterMenu({ mockItem, params, onPress }: UserFilterMenuProps) {
  const t = useLocalize();
  const userType = userTypeOf(mockItem);
  const chosen = (params?.[userType] ?? []) as readonly string[];
  const known = useSelect(users.selectors.byId);
  const dispatch = useAppDispatch();
  const isConnected = useSelect(network.selectors.isConnected);
  const loadNames = useEffectEvent(() => dispatch(users.actions.requestLoadUsers(chosen)));
  // After a restart the filter is still set, but its users are not in the store.
  useEffect(() => void loadNames(), [isConnected]);
  const [label = '', title = label] = mockItem.data?.labels?.map(({ value }) => t(value)) ?? [];
  return (
    <MenuItem
      label={label}
      {...summaryOf(chosen.map((userId) => getFullName(known[userId])))}
      onPress={() => onPress(mockItem, { title, userType })}
    />
  );
}
