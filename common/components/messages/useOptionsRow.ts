import { useEffect, useRef, useState } from 'react';
import { Keyboard, useWindowDimensions } from 'react-native';
import { afterPress } from '@/platform/keyboard/afterPress';
import { Tracker } from '@/src/services/telemetry/Tracker';
import type { ComposerOption } from './ComposerOptions';

export type OptionsRowProps = {
  /** Shows the buttons beside the message input: attachments, camera and photo library. */
  showOptions?: boolean;
  /** Pass true while the user edits a sent message. The buttons beside the input are then disabled. */
  selectionMode?: boolean;
  onCameraUpload?: () => void;
  onPhotoUpload?: () => void;
};

/** On a narrower screen the buttons would leave no room for the input, e.g. in a browser that is zoomed to 200 %. */
const MIN_WIDTH_FOR_BUTTONS = 280;

/** The buttons beside the message input. They collapse into one button while the input has the focus. */
export function useOptionsRow(
  { showOptions = false, selectionMode = false, onCameraUpload, onPhotoUpload }: OptionsRowProps,
  hasInput: boolean,
) {
  const [isFocused, setFocused] = useState(false);
  const [isExpanded, setExpanded] = useState(false);
  const [isTrayOpen, setTrayOpen] = useState(false);
  const isNarrow = useWindowDimensions().width < MIN_WIDTH_FOR_BUTTONS;
  // An input that is replaced while it has the focus does not report that it lost it.
  if (isFocused && !hasInput) setFocused(false);

  useEffect(() => {
    if (!showOptions || !isFocused) return undefined;
    // Android's back button hides the keyboard but keeps the focus. Remove the focus, so that the buttons expand again.
    const subscription = Keyboard.addListener('keyboardDidHide', () => Keyboard.dismiss());
    return () => subscription.remove();
  }, [showOptions, isFocused]);

  /** Whether the input has the focus right now. `isFocused` follows when no button or message is being pressed. */
  const hasFocus = useRef(false);
  function setFocus(isGained: boolean) {
    hasFocus.current = isGained;
    afterPress(() => setFocused(hasFocus.current));
  }
  const makeRoom = () => isNarrow && setExpanded(false);
  function closeTray() {
    setTrayOpen(false);
    makeRoom();
  }
  function toggleTray() {
    if (isTrayOpen) return closeTray();
    // The attachment tray opens in the keyboard's place, so hide the keyboard.
    Keyboard.dismiss();
    setTrayOpen(true);
  }
  function openCamera() {
    makeRoom();
    onCameraUpload?.();
  }
  function openLibrary() {
    makeRoom();
    Tracker.chat.click('picture');
    onPhotoUpload?.();
  }
  function getOptions(): ComposerOption[] {
    if (selectionMode || ((isFocused || isNarrow) && !isExpanded)) {
      return [
        { icon: 'right-open', label: 'chat_options', onPress: selectionMode ? undefined : () => setExpanded(true) },
      ];
    }
    const options: ComposerOption[] = [
      { icon: isTrayOpen ? 'close-circled' : 'plus-circled-filled', label: 'add_more', onPress: toggleTray },
    ];
    if (onCameraUpload) options.push({ icon: 'camera', label: 'camera_take', onPress: openCamera });
    if (onPhotoUpload) options.push({ icon: 'image', label: 'add_pictures', onPress: openLibrary });
    return options;
  }
  return {
    options: getOptions(),
    isFocused,
    isTrayOpen: showOptions && isTrayOpen && !selectionMode,
    closeTray,
    collapse: () => setExpanded(false),
    handleFocus() {
      setFocus(true);
      setExpanded(false);
      setTrayOpen(false);
    },
    handleBlur: () => setFocus(false),
  };
}
