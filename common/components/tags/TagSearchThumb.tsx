import { Icon } from '../icons/Icon';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { tagSearchThumbStyles } from './TagSearchThumb.styles';
import { tagTileSize } from './tagTile';
import { Touchable } from '../buttons/Touchable';

type Props = { displayed?: boolean; text?: string; onPress?: () => void };

/** The last tile in a grid of tags, pressed to see more tags. */
export function TagSearchThumb({ displayed = true, text = '', onPress }: Props) {
  if (!displayed) return null;
  const { style } = tagSearchThumbStyles;
  return (
    <Touchable
      accessibilityRole={undefined}
      accessible={false}
      tabIndex={-1}
      onPress={onPress}
      style={[style.tile, tagTileSize()]}
    >
      <Icon icon="search" style={style.icon} />
      <PrimaryButton level="secondary" label={text} onPress={onPress} />
    </Touchable>
  );
}
