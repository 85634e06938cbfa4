import { Pressable } from 'react-native';
import { messageRowStyles } from './MessageRow.styles';

type Props = { label: string; isSelected: boolean; onPress?: () => void };

/** While messages are marked it lies over each of them and takes every press, also where a press does nothing. */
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
