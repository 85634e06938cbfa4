import { parseJson } from '@/src/core/parseJson';

type Texts = Record<string, string>;
/** The time of an entry, such as the date of an event. */
type TimeOf = (entry: unknown) => number | undefined;
type Change = { written: Texts; removed: string[] };

/** Persists only the newest entries of a map, e.g. of the documents by id. With `timeOf`: those nearest to today. */
export class NewestEntries {
  /** When each persisted entry was written, or its `timeOf`, by key. The entries written last are at the end. */
  private readonly times = new Map<string, number>();
  private readonly prefix: string;
  private readonly count: number;
  private readonly timeOf?: TimeOf;

  constructor(key: string, count: number, timeOf?: TimeOf) {
    this.prefix = `${key}/`;
    this.count = count;
    this.timeOf = timeOf;
  }

  /** Removes the entries beyond the maximum, those furthest from today first, and returns their keys. */
  private dropSurplus(): string[] {
    const now = Date.now();
    const distanceOf = (key: string) => Math.abs(now - this.times.get(key)!);
    const surplus =
      this.times.size > this.count
        ? [...this.times.keys()].sort((one, other) => distanceOf(other) - distanceOf(one)).slice(0, -this.count)
        : [];
    for (const key of surplus) this.times.delete(key);
    return surplus;
  }

  /** Reads the entries and removes the timestamp from each value. Skips the entries beyond the maximum. */
  read(texts: Texts): Texts {
    const [own, others] = [[] as [string, string][], {} as Texts];
    for (const [key, text] of Object.entries(texts)) {
      if (key.startsWith(this.prefix)) own.push([key, text]);
      else others[key] = text;
    }
    for (const [key, text] of own) this.times.set(key, Number.parseInt(text, 10));
    this.dropSurplus();
    for (const [key, text] of own) if (this.times.has(key)) others[key] = text.replace(/^-?\d+ /, '');
    return others;
  }

  /** Adds a timestamp to each new value. Drops the entries beyond the maximum. */
  crop({ written, removed }: Change): Change {
    for (const key of [...removed, ...Object.keys(written)]) this.times.delete(key);
    for (const [key, text] of Object.entries(written))
      this.times.set(key, this.timeOf?.(parseJson<unknown>(text, undefined)) ?? Date.now());
    const surplus = this.dropSurplus();
    const kept = Object.entries(written).filter(([key]) => this.times.has(key));
    return {
      written: Object.fromEntries(kept.map(([key, text]) => [key, `${this.times.get(key)} ${text}`])),
      removed: [...removed, ...surplus],
    };
  }
}
