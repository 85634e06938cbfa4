import { useEffect } from 'react';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { SecondaryButton } from '@/common/components/SecondaryButton';
import { actions, selectors } from './data/homeFlow';
import { flowStyles } from './FlowScreen.styles';

const HIDDEN = -50;

/** Slides in over the feed when there is a newer first page. */
export function NewContentButton() {
  const t = useLocalize();
  const send = useSend();
  const hasUpdate = useSelect(selectors.hasUpdate);
  const count = useSelect(selectors.nextFlowCount);
  const offset = useSharedValue(HIDDEN);
  useEffect(() => offset.set(withTiming(hasUpdate ? 0 : HIDDEN, { duration: 300 })), [hasUpdate, offset]);
  const slide = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  const sheet = flowStyles.style;
  return (
    <Animated.View pointerEvents="box-none" aria-hidden={!hasUpdate} style={[sheet.newContent, slide]}>
      <SecondaryButton
        icon="up-open"
        label={count ? `${t('flow_new_content')} (${count})` : t('flow_new_content')}
        enabled={hasUpdate}
        onPress={() => send(actions.requestAcceptUpdate())}
        style={sheet.newContentButton}
      />
    </Animated.View>
  );
}
