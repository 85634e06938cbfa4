import { type ReactNode, useRef } from 'react';
import { Modal, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { setInert } from '@/platform/keyboard/inert';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';
import { DirectionalBox, type PopoverOption } from './DirectionalBox';
import { optionsPopoverStyles } from './OptionsPopover.styles';
import { type ElementInfo, placeHorizontally, placeVertically } from './placement';
import { type Reaction, ReactionsModal } from './ReactionsModal';

type Props = {
  visible: boolean;
  opts: readonly PopoverOption[];
  /** Closes the pop-over: called for a touch outside its rows and for the system's back button. */
  setModal: () => void;
  elementInfo?: ElementInfo;
  /** The element once more: it stays bright while the screen behind it is dimmed. */
  children?: ReactNode;
  /** Puts the box by the element instead of in the middle: at the right edge for a `direction` above 0, else at the left. */
  horizontal?: boolean;
  direction?: number;
  /** Leaves the screen behind it as bright as it is. */
  noModal?: boolean;
  reactions?: readonly Reaction[];
  handleReaction?: (reaction: Reaction) => void;
};

/** The menu of a long press. The caller measures the pressed element, and closes the menu when a row has been chosen. */
export function OptionsPopoverModal({
  visible,
  opts,
  setModal,
  elementInfo,
  children,
  horizontal,
  direction,
  noModal,
  reactions,
  handleReaction,
}: Props) {
  const window = useWindowDimensions();
  const hasBox = opts.length > 0;
  if (!reactions && !(elementInfo && hasBox)) return null;
  const place = elementInfo && placeVertically(elementInfo, window);
  const shift = elementInfo && placeHorizontally(elementInfo, window, { horizontal, direction });
  return (
    <Modal
      transparent
      visible={visible}
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={setModal}
    >
      <Backdrop isDim={!noModal} onPress={setModal} />
      {elementInfo && children && (
        <View
          ref={(copy) => setInert(copy, true)}
          aria-hidden
          pointerEvents="none"
          style={[optionsPopoverStyles.style.element, placeOf(elementInfo)]}
        >
          {children}
        </View>
      )}
      {hasBox && <DirectionalBox opts={opts} place={place} shift={shift} />}
      {reactions && <ReactionsModal reactions={reactions} handleReaction={handleReaction} />}
    </Modal>
  );
}

const placeOf = ({ px, py, width, height }: ElementInfo) => ({ left: px, top: py, width, height });

/** What lies around the box. The finger of the long press still lies there as the menu opens: lifting it is no press. */
function Backdrop({ isDim, onPress }: { isDim: boolean; onPress: () => void }) {
  useCloseOnBlur(onPress);
  const isPressed = useRef(false);
  const press = () => {
    if (isPressed.current) onPress();
    isPressed.current = false;
  };
  return (
    <Pressable
      aria-hidden
      tabIndex={-1}
      onPressIn={() => {
        isPressed.current = true;
      }}
      onPress={press}
      style={[StyleSheet.absoluteFill, isDim && optionsPopoverStyles.style.backdrop]}
    />
  );
}
