/*
 * Shows the state from useTagList as chips inside a StepPage. Pressing a chip dispatches a change
 * to the selection in the store; the next render derives from it which chips are selected and
 * whether Continue is enabled.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { ICON_NAMES } from '@/common/components/icons/Icon';
import { TagSelectText } from '@/common/components/tags/TagSelectText';
import { TextButton } from '@/common/components/buttons/TextButton';
import * as tagsRef from '@/features/people/data/tagsRef';
import { StepPage } from '../StepPage';
import { styles } from './TagList.styles';
import { type TagListProps, useTagList } from './useTagList';

/** The onboarding step for choosing several tags, such as interests, from a list of text chips. */
export default function SelectMultiTagsTextTemplate(props: TagListProps<{ allowSkip?: boolean }>) {
  const { datas, metas } = props;
  const { dispatch, isConnected, shown, hasMore, hasEnough, isChosen, toggle, showMore, save, goNext } =
    useTagList(props);

  // Runs on opening, when the cluster changes and when the connection returns. A step opened
  // offline therefore requests its tags later, without the user doing anything.
  useEffect(() => {
    if (isConnected) dispatch(tagsRef.actions.requestLoadCluster(metas.clusterId));
  }, [metas.clusterId, isConnected, dispatch]);

  // Skip is offered unless allowSkip is exactly false, so leaving it out keeps the step skippable.
  return (
    <StepPage
      datas={datas}
      metas={metas}
      continueLabel={datas.continue}
      canContinue={hasEnough}
      onContinue={save}
      onSkip={metas.allowSkip === false ? undefined : goNext}
    >
      <View style={styles.style.chips}>
        {shown.map((tag) => (
          <TagSelectText key={tag.tagId} title={tag.title} isSelected={isChosen(tag)} onPress={() => toggle(tag)} />
        ))}
        {hasMore ? <TextButton icon={ICON_NAMES.PLUS} label={datas.showMore} onPress={showMore} /> : null}
      </View>
    </StepPage>
  );
}
