/** Adds a cache-busting parameter to the game's URL. */
export function gameUrl(url: string, random: number): string {
  const [page = '', place] = url.split('#', 2);
  const ending = place === undefined ? '' : `#${place}`;
  return `${page}${page.includes('?') ? '&' : '?'}i=${random}${ending}`;
}
