import { type ReactNode, useRef } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { setInert } from '@/platform/keyboard/inert';
import { Modal } from '@/platform/views/Modal';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';
import { DirectionalBox, type PopoverOption } from './DirectionalBox';
import { optionsPopoverStyles } from './OptionsPopover.styles';
import { type ElementInfo, placeHorizontally, placeVertically } from './placement';
import { type Reaction, ReactionsModal } from './ReactionsModal';

type Props = {
  visible: boolean;
  opts: readonly PopoverOption[];
  /** Called when the user taps the backdrop or presses the system back button. Must close the popover. */
  setModal: () => void;
  elementInfo?: ElementInfo;
  /** A copy of the pressed element, rendered above the dimmed backdrop. */
  children?: ReactNode;
  /** Opens the popover at the left or right of the window, depending on `direction`, instead of in the centre. */
  horizontal?: boolean;
  /** With `horizontal`, a positive value opens the popover on the right, e.g. for the user's own messages. */
  direction?: number;
  /** Leaves the backdrop transparent. Despite the name of this prop, the popover is still a modal. */
  noModal?: boolean;
  reactions?: readonly Reaction[];
  handleReaction?: (reaction: Reaction) => void;
};

/** The context menu that opens on a long press. The caller closes the menu after an option is chosen. */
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

/** The popover's backdrop. It ignores the release of the long press that opened the menu. */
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
