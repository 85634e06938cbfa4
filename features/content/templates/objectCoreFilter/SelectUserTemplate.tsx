/*
 * Offers users to pick from and stores the chosen ids under the query variable that `userType`
 * names. Typing changes `search`, which sends a new request, and reaching the end of the list asks
 * for more. The users come from the store, while the selection lives only in `params`.
 */
import { useEffect, useState } from 'react';
import { CheckItem } from '@/common/components/filters/CheckItem';
import { ChoicePage } from '@/common/components/filters/ChoicePage';
import * as me from '@/features/people/data/me';
import * as users from '@/features/people/data/users';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import { without } from '@/src/core/objects';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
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
  const found = useSelect(users.selectors.filterChoices);
  const isComplete = useSelect(users.selectors.filterChoicesEnded);
  const state = useSelect(app.selectors.listState, users.FILTER_CHOICES_REQUEST, isComplete);
  const myId = useSelect(me.selectors.userId);
  // Filter variables are typed as unknown, hence the cast. A missing variable counts as nobody
  // chosen.
  const chosen = (params?.[userType] ?? []) as readonly string[];

  // Passes the number of users found so far, counted before the current user is filtered out
  // below. A retry after a failure uses the same call, so it continues from that number.
  const loadMore = () => dispatch(users.actions.requestFilterChoices(search, found.length));
  // Runs on mount with an empty search and again whenever the text changes.
  useEffect(() => {
    dispatch(users.actions.requestFilterChoices(search));
  }, [dispatch, search]);
  // Passes on the other parameters too, since the receiver expects the full set. An empty choice
  // removes the variable: deselecting the last of `ownerIds` leaves no `ownerIds` key, not an
  // empty list.
  function choose(userIds: readonly string[]) {
    const others = without(params ?? {}, userType);
    onParamsChange(userIds.length > 0 ? { ...others, [userType]: userIds } : others);
  }
  // The current user is left out of the list. Both ids are turned into strings, so that 7 and "7"
  // match.
  return (
    <ChoicePage
      title={title}
      items={found.filter(({ userId }) => String(userId) !== String(myId))}
      isLoading={state === 'loading'}
      keyOf={({ userId }) => userId}
      textOf={(user) => `${getFullName(user)} ${user.shortBio ?? ''}`}
      onSearch={setSearch}
      onEndReached={isComplete ? undefined : loadMore}
      onRetry={state === 'failed' ? loadMore : undefined}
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
