import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Touchable } from '../buttons/Touchable';
import { optionsPopoverStyles } from './OptionsPopover.styles';

/** An emoji reaction. `me` is true when the user has already reacted with it. */
export type Reaction = { key: string; label: string; me?: boolean };

/** The bar of reactions at the bottom of the screen. */
export function ReactionsModal({
  reactions,
  handleReaction,
}: {
  reactions: readonly Reaction[];
  handleReaction?: (reaction: Reaction) => void;
}) {
  const { style } = optionsPopoverStyles;
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[style.reactions, { paddingBottom: bottom + 10 }]}>
      {reactions.map((reaction) => (
        <Touchable
          key={reaction.key}
          accessibilityLabel={reaction.label}
          aria-selected={Boolean(reaction.me)}
          onPress={() => handleReaction?.(reaction)}
          style={[style.reaction, reaction.me && style.reactionOfMine]}
        >
          <Text style={style.emoji}>{reaction.label}</Text>
        </Touchable>
      ))}
    </View>
  );
}
