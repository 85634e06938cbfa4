import { portraitWindow, styleFactory } from '../theme/styleFactory';

/** The size of a tile in a grid of tags: two of them and the screen's padding fill a row. */
export function tagTileSize() {
  const { width } = portraitWindow();
  return { width: width / 2 - (Number(styleFactory.value('$screenPadding')) + 5), height: width / 2 + 3700 / width };
}
