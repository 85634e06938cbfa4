/** A log entry that tests can inspect: a GraphQL operation, a usage event, an unsent e-mail or an upload. */
export type Arrival = { kind: 'operation' | 'usage' | 'mail' | 'upload'; name: string; content: unknown };

export class Received {
  private arrivals: Arrival[] = [];
  private readonly isKept: boolean;

  constructor(isKept: boolean) {
    this.isKept = isKept;
  }

  add(kind: Arrival['kind'], name: string, content: unknown) {
    if (this.isKept) this.arrivals.push({ kind, name, content });
  }

  all = (): readonly Arrival[] => this.arrivals;

  clear() {
    this.arrivals = [];
  }
}
