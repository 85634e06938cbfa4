/** Positions markers on an image that is cropped to fill its container (`resizeMode="cover"`). */
type Size = { width: number; height: number };
type Spot = { x: number; y: number };

/** The width of a marker, in rem. */
export const MARKER_REM = 3;
/** The width of a marker's popover, in rem. Also used as an estimate of its height. */
export const EXPLANATION_REM = 14;
const MARGIN = 10;

/** The image's rendered size. `ratio` is its aspect ratio, or 0 if it failed to load. */
function renderedSize(ratio: number, { width, height }: Size): Size {
  return ratio > width / height ? { width: height * ratio, height } : { width, height: ratio > 0 ? width / ratio : 0 };
}

/** A marker's position in the container. `x` and `y` are fractions of the image size, from the top left corner. */
export function markerPosition({ x, y }: Spot, ratio: number, box: Size) {
  const picture = renderedSize(ratio, box);
  return {
    left: x * picture.width - (picture.width - box.width) / 2,
    top: y * picture.height - (picture.height - box.height) / 2,
  };
}

/** A popover opens below and left of its marker. Near the bottom or left edge, it opens above or to the right. */
export function explanationSide(spot: Spot, ratio: number, box: Size, rem: number) {
  const { left, top } = markerPosition(spot, ratio, box);
  const room = MARGIN + EXPLANATION_REM * rem;
  return { isAbove: top > box.height - room, isRight: left < room };
}
