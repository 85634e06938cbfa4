import { Pressable, Text, View } from 'react-native';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { ImageOpti } from '../pictures/ImageOpti';
import { tagSelectThumbStyles } from './TagSelectThumb.styles';
import { tagTileSize } from './tagTile';
import { NO_PRESS_DELAY } from '../buttons/Touchable';

type Props = {
  /** The image URL. */
  thumb?: string;
  title?: string;
  selected?: boolean;
  handleSelection?: () => void;
  /** The text of the pill at the bottom, which says whether the tag is selected. */
  text?: string;
  hasButton?: boolean;
};

const SHADE = ['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.42)'] as const;

/** A selectable tag, shown as an image tile. */
export function TagSelectThumb({
  thumb = '',
  title = '',
  selected = false,
  handleSelection,
  text = '-',
  hasButton = true,
}: Props) {
  const { style } = tagSelectThumbStyles;
  const size = tagTileSize();
  return (
    <Pressable
      {...NO_PRESS_DELAY}
      accessibilityRole="checkbox"
      accessibilityLabel={title}
      aria-checked={selected}
      onPress={handleSelection}
      style={({ pressed }) => [style.tile, size, pressed && style.tilePressed]}
    >
      {({ pressed }) => (
        <ImageOpti.Background source={{ uri: thumb }} format="thumb" style={pressed && style.picturePressed}>
          <LinearGradient colors={SHADE} style={style.gradient}>
            <Text style={style.title}>{title}</Text>
            {hasButton && (
              <View
                style={[
                  style.pill,
                  selected && style.pillSelected,
                  { width: (64 * size.height) / 110, height: (18 * size.height) / 100 },
                ]}
              >
                <Text numberOfLines={1} style={style.pillText}>
                  {text}
                </Text>
              </View>
            )}
          </LinearGradient>
        </ImageOpti.Background>
      )}
    </Pressable>
  );
}
