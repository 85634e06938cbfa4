/**
 * Whether `installed` is older than `latest`. Missing parts are not compared: "1.4" is not older than "1.4.1". Without
 * `latest`, the installed version counts as older.
 */
export function isOlder(installed: string, latest: string | null | undefined): boolean {
  if (latest === undefined || latest === null) return true;
  const [own, newest] = [installed, latest].map((version) =>
    version.split('.').map((part) => Number.parseInt(part, 10)),
  );
  for (const index of [0, 1, 2]) {
    const difference = newest![index]! - own![index]!;
    if (difference) return difference > 0;
  }
  return false;
}
