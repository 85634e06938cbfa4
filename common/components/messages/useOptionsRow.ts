import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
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

/** The buttons beside the message input. They collapse into one button while the input has the focus. */
export function useOptionsRow({
  showOptions = false,
  selectionMode = false,
  onCameraUpload,
  onPhotoUpload,
}: OptionsRowProps) {
  const [isFocused, setFocused] = useState(false);
  const [isExpanded, setExpanded] = useState(false);
  const [isTrayOpen, setTrayOpen] = useState(false);

  useEffect(() => {
    if (!showOptions || !isFocused) return undefined;
    // Android's back button hides the keyboard but keeps the focus. Remove the focus, so that the buttons expand again.
    const subscription = Keyboard.addListener('keyboardDidHide', () => Keyboard.dismiss());
    return () => subscription.remove();
  }, [showOptions, isFocused]);

  function toggleTray() {
    // The attachment tray opens in the keyboard's place, so hide the keyboard.
    if (!isTrayOpen) Keyboard.dismiss();
    setTrayOpen(!isTrayOpen);
  }
  function openLibrary() {
    Tracker.chat.click('picture');
    onPhotoUpload?.();
  }
  function getOptions(): ComposerOption[] {
    if (selectionMode || (isFocused && !isExpanded)) {
      return [
        { icon: 'right-open', label: 'chat_options', onPress: selectionMode ? undefined : () => setExpanded(true) },
      ];
    }
    const options: ComposerOption[] = [
      { icon: isTrayOpen ? 'close-circled' : 'plus-circled-filled', label: 'add_more', onPress: toggleTray },
    ];
    if (onCameraUpload) options.push({ icon: 'camera', label: 'camera_take', onPress: onCameraUpload });
    if (onPhotoUpload) options.push({ icon: 'image', label: 'add_pictures', onPress: openLibrary });
    return options;
  }
  return {
    options: getOptions(),
    isFocused,
    isTrayOpen: showOptions && isTrayOpen && !selectionMode,
    closeTray: () => setTrayOpen(false),
    collapse: () => setExpanded(false),
    handleFocus() {
      setFocused(true);
      setExpanded(false);
      setTrayOpen(false);
    },
    handleBlur: () => setFocused(false),
  };
}
