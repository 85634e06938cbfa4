/*
 * Shows the state from useTagList as image tiles and reloads the cluster, filtered by profile,
 * when the step opens online. A press is reported to the Tracker and then toggles the tag in the
 * store, from which the hook derives the next render.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { TagSearchThumb } from '@/common/components/tags/TagSearchThumb';
import { TagSelectThumb } from '@/common/components/tags/TagSelectThumb';
import * as tagsRef from '@/features/people/data/tagsRef';
import { AppConstants } from '@/src/core/constants';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useLocalize } from '@/src/state/storeHooks';
import { StepPage } from '../StepPage';
import { styles } from './TagList.styles';
import { type TagListProps, useTagList } from './useTagList';

/** The onboarding step for choosing several tags, such as product lines, from a grid of images. */
export default function SelectMultiTagsThumbTemplate(props: TagListProps<{ filteredByProfile?: number }>) {
  const { datas, metas, stepName } = props;
  // This default of 0 only decides whether Skip is offered. useTagList reads the same setting from
  // metas with a default of its own.
  const { clusterId, filteredByProfile, minSelectionRequired = 0 } = metas;
  const t = useLocalize();
  const { dispatch, isConnected, shown, hasMore, hasEnough, isChosen, toggle, showMore, save, goNext } =
    useTagList(props);

  useEffect(() => {
    // Offline, nothing could replace the cached tags, so they are not cleared until the connection
    // is back.
    if (!isConnected) return;
    // Remove the cached tags first: they may include tags that this user may not choose.
    dispatch(tagsRef.actions.clearCluster(clusterId));
    dispatch(tagsRef.actions.requestLoadCluster(clusterId, null, filteredByProfile));
  }, [clusterId, filteredByProfile, isConnected, dispatch]);

  // isChosen answers from the current render, before the press takes effect: a chosen tag is
  // reported as "remove", an unchosen one as "add".
  function choose(tag: tagsRef.Tag) {
    Tracker.onboarding[isChosen(tag) ? 'remove' : 'add'](stepName, { tagId: tag.tagId });
    toggle(tag);
  }
  return (
    <StepPage
      datas={datas}
      continueLabel={datas.continue}
      canContinue={hasEnough}
      onContinue={save}
      onSkip={minSelectionRequired > 0 ? undefined : goNext}
    >
      <View style={styles.style.tiles}>
        {shown.map((tag) => (
          <TagSelectThumb
            key={tag.tagId}
            thumb={tag.pic || AppConstants.DEFAULT_IMAGE}
            title={tag.title}
            selected={isChosen(tag)}
            text={t(isChosen(tag) ? 'selected' : 'select')}
            handleSelection={() => choose(tag)}
          />
        ))}
        <TagSearchThumb displayed={hasMore} text={datas.showMore} onPress={showMore} />
      </View>
    </StepPage>
  );
}
