import { Pressable, View } from 'react-native';
import { Icon } from '@/common/components/Icon';
import { messageRowStyles } from './MessageRow.styles';

type Props = { label: string; isOwner: boolean; isSelected: boolean; hasCircle: boolean; onPress?: () => void };

/** While messages are marked it lies over each of them, and takes every press. */
export function SelectionOverlay({ label, isOwner, isSelected, hasCircle, onPress }: Props) {
  const sheet = messageRowStyles.style;
  return (
    <Pressable role="checkbox" aria-checked={isSelected} aria-label={label} disabled={!onPress} onPress={onPress} style={sheet.overlay}>
      {hasCircle && (
        <View style={[sheet.circle, isOwner && sheet.ownCircle, isSelected && sheet.chosen]}>
          {isSelected && <Icon icon="ok" size={12} style={sheet.tick} />}
        </View>
      )}
    </Pressable>
  );
}
