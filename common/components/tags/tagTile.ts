import { portraitWindow, styleFactory } from '../theme/styleFactory';

/** The size of a tile in a two-column grid of tags. */
export function tagTileSize() {
  const { width } = portraitWindow();
  return { width: width / 2 - (Number(styleFactory.value('$screenPadding')) + 5), height: width / 2 + 3700 / width };
}
