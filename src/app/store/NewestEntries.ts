type Texts = Record<string, string>;
type Change = { written: Texts; removed: string[] };

/** Persists only the newest entries of a map, e.g. of the documents by id. */
export class NewestEntries {
  /** The keys of the persisted entries, oldest first. */
  private readonly order = new Set<string>();
  private readonly prefix: string;
  private readonly count: number;

  constructor(key: string, count: number) {
    this.prefix = `${key}/`;
    this.count = count;
  }

  /** Reads the entries and removes the timestamp from each value. Skips the oldest entries beyond the maximum. */
  read(texts: Texts): Texts {
    const [own, others] = [new Map<string, string>(), {} as Texts];
    for (const [key, text] of Object.entries(texts)) {
      if (key.startsWith(this.prefix)) own.set(key, text);
      else others[key] = text;
    }
    const keys = [...own.keys()]
      .sort((one, other) => Number.parseInt(own.get(one)!, 10) - Number.parseInt(own.get(other)!, 10))
      .slice(-this.count);
    for (const key of keys) {
      this.order.add(key);
      others[key] = own.get(key)!.replace(/^\d+ /, '');
    }
    return others;
  }

  /** Adds the current time to each new value, for sorting by age later. Drops the oldest entries beyond the maximum. */
  crop({ written, removed }: Change): Change {
    for (const key of [...removed, ...Object.keys(written)]) this.order.delete(key);
    for (const key of Object.keys(written)) this.order.add(key);
    const surplus = [...this.order].slice(0, -this.count);
    for (const key of surplus) this.order.delete(key);
    const kept = Object.entries(written).filter(([key]) => this.order.has(key));
    return {
      written: Object.fromEntries(kept.map(([key, text]) => [key, `${Date.now()} ${text}`])),
      removed: [...removed, ...surplus],
    };
  }
}
