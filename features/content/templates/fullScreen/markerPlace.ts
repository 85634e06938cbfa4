/** Where the spots of a picture lie that fills its box and is cut at two of its sides. */
type Size = { width: number; height: number };
type Spot = { x: number; y: number };

/** In rem: a marker is 3 wide, the box that explains it 14 wide and at most 14 high. */
export const MARKER = 3;
export const EXPLANATION = 14;
const MARGIN = 10;

/** The size in which the picture is drawn; `ratio` is its width over its height, 0 for one that cannot be read. */
function drawn(ratio: number, { width, height }: Size): Size {
  return ratio > width / height ? { width: height * ratio, height } : { width, height: ratio > 0 ? width / ratio : 0 };
}

/** The point of the box under which the spot lies. Both are fractions of the picture, from its top left corner. */
export function placeOfSpot({ x, y }: Spot, ratio: number, box: Size) {
  const picture = drawn(ratio, box);
  return {
    left: x * picture.width - (picture.width - box.width) / 2,
    top: y * picture.height - (picture.height - box.height) / 2,
  };
}

/** Whether there is no room for the explanation below the spot, or none to its left. */
export function roomAround(spot: Spot, ratio: number, box: Size, rem: number) {
  const { left, top } = placeOfSpot(spot, ratio, box);
  const room = MARGIN + EXPLANATION * rem;
  return { isAbove: top > box.height - room, isRight: left < room };
}
