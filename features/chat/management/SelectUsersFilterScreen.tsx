import { useEffect, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Page } from '@/common/components/page/Page';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { SwitchButton } from '@/common/components/buttons/SwitchButton';
import * as meTags from '@/features/people/data/meTags';
import * as users from '@/features/people/data/users';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { filterStyles } from './filter.styles';
import { isGroupShown, tagsToShow } from './filterRules';

/** Tag filters for the recipient picker's people search. The picker searches again when this screen closes. */
export default function SelectUsersFilterScreen() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const clusterIds = useSelect(users.selectors.filtersGroupsIds);
  const myTags = useSelect(meTags.selectors.tags);
  const isMissing = myTags.length === 0;
  useEffect(() => {
    if (isMissing) dispatch(meTags.actions.requestLoadTags());
  }, [isMissing, dispatch]);
  return (
    <Page
      right={
        <SecondaryButton
          level="secondary"
          label={t('reset_all')}
          onPress={() => dispatch(users.actions.resetFilters())}
        />
      }
    >
      <ScrollView contentContainerStyle={[filterStyles.style.list, { paddingBottom: bottom + 24 }]}>
        {clusterIds.map((clusterId) => (
          <Group key={clusterId} clusterId={String(clusterId)} myTagIds={myTags.map(({ tagId }) => Number(tagId))} />
        ))}
      </ScrollView>
    </Page>
  );
}

function Group({ clusterId, myTagIds }: { clusterId: string; myTagIds: readonly number[] }) {
  const dispatch = useAppDispatch();
  const [selectGroup] = useState(users.getGroupFilterSelector);
  const group = useSelect(selectGroup, clusterId);
  if (!group || !isGroupShown(group, myTagIds)) return null;
  const title = String(group.title ?? '');
  const sheet = filterStyles.style;
  return (
    <View>
      {group.isGroupSelectable === false ? (
        <Text accessibilityRole="header" aria-level={2} style={sheet.heading}>
          {title}
        </Text>
      ) : (
        <SwitchButton
          label={title}
          value={group.value}
          containerStyle={sheet.row}
          textStyle={sheet.group}
          onValueChange={() => dispatch(users.actions.setGroupFilter(clusterId))}
        />
      )}
      {tagsToShow(group, myTagIds).map((tagId) => (
        <TagSwitch key={tagId} tagId={tagId} />
      ))}
    </View>
  );
}

function TagSwitch({ tagId }: { tagId: string }) {
  const dispatch = useAppDispatch();
  const [selectTag] = useState(users.getTagFilterSelector);
  const tag = useSelect(selectTag, tagId);
  if (!tag) return null;
  return (
    <SwitchButton
      label={tag.title}
      value={tag.value}
      containerStyle={filterStyles.style.tag}
      onValueChange={() => dispatch(users.actions.setFilter(tag.clusterId, tag.tagId))}
    />
  );
}
