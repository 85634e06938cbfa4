import { Pressable } from 'react-native';
import { messageRowStyles } from './MessageRow.styles';

type Props = { label: string; isSelected: boolean; onPress?: () => void };

/** While messages are marked it lies over each of them, and takes every press. */
export const SelectionOverlay = ({ label, isSelected, onPress }: Props) => (
  <Pressable role="checkbox" aria-checked={isSelected} aria-label={label} disabled={!onPress} onPress={onPress} style={messageRowStyles.style.overlay} />
);
