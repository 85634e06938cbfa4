/** An entry of the log that tests can read. E-mails are only logged, never sent. */
export type LoggedRequest = { kind: 'operation' | 'usage' | 'mail' | 'upload'; name: string; content: unknown };

export class RequestLog {
  private entries: LoggedRequest[] = [];
  private readonly isKept: boolean;

  constructor(isKept: boolean) {
    this.isKept = isKept;
  }

  add(kind: LoggedRequest['kind'], name: string, content: unknown) {
    if (this.isKept) this.entries.push({ kind, name, content });
  }

  all = (): readonly LoggedRequest[] => this.entries;

  clear() {
    this.entries = [];
  }
}
