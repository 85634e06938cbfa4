import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ErrorField } from '@/common/components/fields/ErrorField';
import { Page } from '@/common/components/page/Page';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { TagSelectText } from '@/common/components/tags/TagSelectText';
import * as meTags from '@/features/people/data/meTags';
import { actions, filterRequest, selectors, type Tag } from '@/features/people/data/tagsRef';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import * as profile from './data/profile';
import { profileTagsStyles } from './ProfileTagsScreen.styles';
import type { ProfileTemplateEntry } from './sections/sectionProps';
import { useSaving } from './useSaving';

/** Loads the tags that the user can choose from on this screen, such as all interests. */
function useCluster({ clusterId, filteredByProfile }: ProfileTemplateEntry) {
  const dispatch = useAppDispatch();
  const filterName = `profileBrands${clusterId}`;
  const state = useSelect(app.selectors.listState, filterRequest(filterName), true);
  const cluster = useSelect(selectors.filterResult, filterName);
  const load = () => {
    dispatch(
      actions.createFilter(filterName, { clusterIds: [String(clusterId)], filteredByProfile, enableGrants: false }),
    );
    dispatch(actions.loadAll(filterName));
  };
  const loadOnce = useEffectEvent(load);
  useEffect(() => loadOnce(), [filterName]);
  return { cluster, state, load };
}

/** The tags that the user has ticked on this screen. The changes are local state until the user saves them. */
function useChoice({ clusterId, trackingName, refreshingApp }: ProfileTemplateEntry, cluster: readonly Tag[]) {
  const dispatch = useAppDispatch();
  const requestName = `saveTags${clusterId}`;
  const savedIds = useSelect(meTags.selectors.tagIds);
  const [changes, setChanges] = useState<Readonly<Record<string, boolean>>>({});
  const isSaved = ({ tagId }: Tag) => savedIds.includes(tagId);
  const isChosen = (tag: Tag) => changes[tag.tagId] ?? isSaved(tag);
  const changed = cluster.filter((tag) => isChosen(tag) !== isSaved(tag));

  const { isRunning, error } = useSaving({ requestName, hasChanges: changed.length > 0 });
  useEffect(() => {
    // The server may have saved some of the changes before the error, so reload the user's tags.
    if (error !== undefined) dispatch(meTags.actions.requestLoadTags());
  }, [error, dispatch]);

  return {
    isRunning,
    hasFailed: error !== undefined,
    isChosen,
    count: cluster.filter(isChosen).length,
    toggle(tag: Tag) {
      const { add, remove } = Tracker.profile;
      (isChosen(tag) ? remove : add)(trackingName, { tagId: tag.tagId });
      setChanges({ ...changes, [tag.tagId]: !isChosen(tag) });
    },
    save() {
      Tracker.profile.save(trackingName);
      const idsOf = (tags: readonly Tag[]) => tags.map(({ tagId }) => tagId);
      const added = idsOf(changed.filter(isChosen));
      const removed = idsOf(changed.filter(isSaved));
      dispatch(profile.actions.requestSaveTags(requestName, { added, removed }, refreshingApp));
    },
  };
}

/** The screen where the user selects the tags of one profile section. */
export default function ProfileTagsScreen({ route }: ScreenProps<{ template: ProfileTemplateEntry }>) {
  const t = useLocalize();
  const { bottom } = useSafeAreaInsets();
  const { goBack } = useRouter();
  const { template } = route.params!;
  const { cluster, state, load } = useCluster(template);
  const { isRunning, hasFailed, isChosen, count, toggle, save } = useChoice(template, cluster);
  const hasEnough = count >= (template.minSelectionRequired ?? Infinity);
  const sheet = profileTagsStyles.style;
  return (
    <Page
      title={template.title}
      onBack={() => {
        Tracker.profile.cancel(template.trackingName);
        goBack();
      }}
      state={state}
      onRetry={load}
      right={
        state === 'complete' && (
          <SecondaryButton label={t('save')} enabled={hasEnough} loading={isRunning} onPress={save} />
        )
      }
      style={sheet.page}
    >
      <ScrollView contentContainerStyle={[sheet.list, { paddingBottom: bottom + 24 }]}>
        {hasFailed && <ErrorField style={sheet.fault} value={t('not_saved')} />}
        {Boolean(template.header) && <Text style={sheet.question}>{template.header}</Text>}
        {cluster.map((tag) => (
          <TagSelectText key={tag.tagId} title={tag.title} isSelected={isChosen(tag)} onPress={() => toggle(tag)} />
        ))}
      </ScrollView>
    </Page>
  );
}
