/*
 * Turns the feed's update state into a button that slides over the list. The button stays mounted
 * while hidden, so it can slide both ways, and a press only dispatches the request to accept the
 * update.
 */
import { useEffect } from 'react';
import { Animated } from 'react-native';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { useAnimatedValue } from '@/common/components/hooks/useAnimatedValue';
import { useNativeDriver } from '@/platform/views/animation';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from './data/homeFlow';
import { flowStyles } from './FlowScreen.styles';

const HIDDEN = -50;

/** The "new content" button, which slides in when a newer first page of the feed is available. */
export function NewContentButton() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const hasUpdate = useSelect(selectors.hasUpdate);
  // A count of zero is falsy, so the label then omits the brackets.
  const count = useSelect(selectors.nextFlowCount);
  const offset = useAnimatedValue(HIDDEN);
  // The offset starts at HIDDEN, so the button slides from -50 to 0 if an update already exists on
  // mount, and back once hasUpdate turns false.
  useEffect(
    () => Animated.timing(offset, { toValue: hasUpdate ? 0 : HIDDEN, duration: 300, useNativeDriver }).start(),
    [hasUpdate, offset],
  );
  const sheet = flowStyles.style;
  return (
    <Animated.View
      pointerEvents="box-none"
      aria-hidden={!hasUpdate}
      style={[sheet.newContent, { transform: [{ translateY: offset }] }]}
    >
      <SecondaryButton
        icon="up-open"
        label={count ? `${t('flow_new_content')} (${count})` : t('flow_new_content')}
        enabled={hasUpdate}
        onPress={() => dispatch(actions.requestAcceptUpdate())}
        style={sheet.newContentButton}
      />
    </Animated.View>
  );
}
