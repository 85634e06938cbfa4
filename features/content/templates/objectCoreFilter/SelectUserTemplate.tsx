import { useEffect, useState } from 'react';
import { useSelect, useAppDispatch } from '@/common/components/connected';
import { CheckItem } from '@/common/components/filters/CheckItem';
import { ChoicePage } from '@/common/components/filters/ChoicePage';
import * as me from '@/features/people/data/me';
import * as users from '@/features/people/data/users';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import { without } from '@/src/core/objects';
import * as app from '@/src/state/app';
import type { UserFilterPageProps } from './userFilter';

/** The filter page for selecting users. */
export default function SelectUserTemplate({
  menuItemData: { title, userType },
  params,
  onParamsChange,
  onPressBack,
}: UserFilterPageProps) {
  const dispatch = useAppDispatch();
  const [search, setSearch] = useState('');
  const found = useSelect(users.selectors.result);
  const isLoading = useSelect(users.selectors.loading);
  const hasFailed = useSelect(app.selectors.listState, users.SEARCH_REQUEST, true) === 'failed';
  const myId = useSelect(me.selectors.userId);
  const chosen = (params?.[userType] ?? []) as readonly string[];

  const begin = (text: string) => dispatch(users.actions.requestSearchUsers(text, undefined, true));
  const loadMore = () => dispatch(users.actions.requestSearchUsers(search));
  // Start with all users: the store may still have the search results of the people directory.
  useEffect(() => {
    dispatch(users.actions.requestSearchUsers('', undefined, true));
  }, [dispatch]);
  function choose(userIds: readonly string[]) {
    const others = without(params ?? {}, userType);
    onParamsChange(userIds.length > 0 ? { ...others, [userType]: userIds } : others);
  }
  return (
    <ChoicePage
      title={title}
      items={found.filter(({ userId }) => String(userId) !== String(myId))}
      isLoading={isLoading}
      keyOf={({ userId }) => userId}
      textOf={(user) => `${getFullName(user)} ${user.shortBio ?? ''}`}
      onSearch={(text) => {
        setSearch(text);
        begin(text);
      }}
      onEndReached={loadMore}
      onRetry={hasFailed ? loadMore : undefined}
      onReset={chosen.length > 0 ? () => choose([]) : undefined}
      onPressBack={onPressBack}
      renderItem={(user) => {
        const isSelected = chosen.includes(user.userId);
        return (
          <CheckItem
            title={getFullName(user)}
            description={user.shortBio ?? undefined}
            picture={user.profile?.pic || AppConstants.DEFAULT_PROFILE}
            isSelected={isSelected}
            onPress={() =>
              choose(isSelected ? chosen.filter((userId) => userId !== user.userId) : [...chosen, user.userId])
            }
          />
        );
      }}
    />
  );
}
