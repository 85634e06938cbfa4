import { lot } from '../world/colleagues.ts';

/** How large a drawing is shown; it fills any proportions, cut at the sides that stick out. */
export type Size = { width: number; height: number };

export const svg = ({ width, height }: Size, viewBox: string, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}" preserveAspectRatio="xMidYMid slice">${content}</svg>`;

/** Draws lots that are the same for the same seed. */
export function createLots(seed: string) {
  const number = [...seed].reduce((sum, character) => (Math.imul(sum, 31) + character.codePointAt(0)!) | 0, 7);
  let draw = 0;
  return <T>(from: readonly T[]): T => from[lot(number, draw++, from.length)]!;
}
