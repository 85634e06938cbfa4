import { seededRandom } from '../world/colleagues.ts';

/** The size of a generated SVG. The drawing is scaled and cropped to cover it, like CSS `object-fit: cover`. */
export type Size = { width: number; height: number };

export const svg = ({ width, height }: Size, viewBox: string, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}" preserveAspectRatio="xMidYMid slice">${content}</svg>`;

/** Returns a function that picks pseudo-random items from lists. The same seed gives the same sequence. */
export function createSeededPicker(seed: string) {
  const number = [...seed].reduce((sum, character) => (Math.imul(sum, 31) + character.codePointAt(0)!) | 0, 7);
  let draw = 0;
  return <T>(from: readonly T[]): T => from[seededRandom(number, draw++, from.length)]!;
}
