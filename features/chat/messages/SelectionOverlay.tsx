import { Pressable } from 'react-native';
import { messageRowStyles } from './MessageRow.styles';

type Props = { label: string; isSelected: boolean; onPress?: () => void };

/** Covers a message in selection mode and captures all presses, even if the message cannot be selected. */
export const SelectionOverlay = ({ label, isSelected, onPress }: Props) => (
  <Pressable
    role="checkbox"
    aria-checked={isSelected}
    aria-disabled={!onPress}
    aria-label={label}
    onPress={onPress}
    style={messageRowStyles.style.overlay}
  />
);
