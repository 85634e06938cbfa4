/** Each opening gets an address of its own, so that no old copy of the page answers. */
export function gameAddress(url: string, random: number): string {
  const [page = '', place] = url.split('#', 2);
  const ending = place === undefined ? '' : `#${place}`;
  return `${page}${page.includes('?') ? '&' : '?'}i=${random}${ending}`;
}
