import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ErrorField } from '@/common/components/fields/ErrorField';
import { Page } from '@/common/components/page/Page';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { TagSelectText } from '@/common/components/tags/TagSelectText';
import * as meTags from '@/features/people/data/meTags';
import { actions, filterRequest, selectors, type Tag } from '@/features/people/data/tagsRef';
import { without } from '@/src/core/objects';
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
  const selection = useSelect(useState(meTags.createFilteredSelection)[0]);
  const chosenIds = new Set(selection.map(({ tagId }) => tagId));
  const [changes, setChanges] = useState<Readonly<Record<string, boolean>>>({});
  const changed = cluster.filter(({ tagId }) => changes[tagId] !== undefined);

  const onSaved = () => refreshingApp && dispatch(profile.actions.changeRefreshStatus('refresh'));
  const { isRunning, error } = useSaving({ requestName, hasChanges: changed.length > 0, onSaved });
  useEffect(() => {
    if (error === undefined) return;
    dispatch(meTags.actions.clearSelection());
    // The server may have saved some of the changes before the error, so reload the user's tags.
    dispatch(meTags.actions.requestLoadTags());
  }, [error, dispatch]);

  const isChosen = ({ tagId }: Tag) => changes[tagId] ?? chosenIds.has(tagId);
  return {
    isRunning,
    hasFailed: error !== undefined,
    isChosen,
    count: cluster.filter(isChosen).length,
    toggle(tag: Tag) {
      const { add, remove } = Tracker.profile;
      (isChosen(tag) ? remove : add)(trackingName, { tagId: tag.tagId });
      setChanges(
        changes[tag.tagId] === undefined ? { ...changes, [tag.tagId]: !isChosen(tag) } : without(changes, tag.tagId),
      );
    },
    save() {
      Tracker.profile.save(trackingName);
      // Discard any unsaved tag changes left in the store, so that only this screen's changes are saved.
      dispatch(meTags.actions.clearSelection());
      for (const tag of changed)
        dispatch(changes[tag.tagId] ? meTags.actions.addTag(tag) : meTags.actions.removeTag(tag));
      dispatch(meTags.actions.requestSaveTags(requestName));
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
