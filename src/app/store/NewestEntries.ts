type Texts = Record<string, string>;
type Change = { written: Texts; removed: string[] };

/**
 * Decides which entries of a record that grows with use stay on the device: those that came or changed last. Each text is
 * stored behind the moment at which it was written, so that the next run knows their order.
 */
export class NewestEntries {
  /** The keys of those on the device, the oldest first. */
  private readonly order = new Set<string>();
  private readonly prefix: string;
  private readonly count: number;

  constructor(key: string, count: number) {
    this.prefix = `${key}/`;
    this.count = count;
  }

  /** Takes the moments off the texts that lie on the device. Another window may have left more than stay: the oldest are left out. */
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

  /** The same change, with the moment before each text, and with room made for what is new. */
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
