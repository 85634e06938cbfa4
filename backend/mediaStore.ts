import { randomBytes } from 'node:crypto';

export type StoredFile = { bytes: Uint8Array<ArrayBuffer>; type: string; ownerId?: string };

const MEGABYTE = 1024 ** 2;
export const MAX_FILE_BYTES = 100 * MEGABYTE;
const MAX_TOTAL_BYTES = 1024 * MEGABYTE;

/** Stores uploaded files in memory, and evicts the oldest when the size limit is exceeded. */
export class MediaStore {
  private readonly files = new Map<string, StoredFile>();
  private size = 0;

  /** Stores a file under a name that nobody can guess. It has no slashes, because the app uses it as an id. */
  add(name: string, file: StoredFile): string {
    const stored = `${randomBytes(9).toString('base64url')}_${name.replace(/[^\w.-]+/g, '_')}`;
    this.files.set(stored, file);
    this.size += file.bytes.length;
    for (const oldest of this.files.keys()) {
      if (this.size <= MAX_TOTAL_BYTES) break;
      this.remove(oldest);
    }
    return stored;
  }

  find = (name: string) => this.files.get(name);

  remove(name: string): boolean {
    this.size -= this.files.get(name)?.bytes.length ?? 0;
    return this.files.delete(name);
  }
}

/** Responds with a file. Supports the Range requests of video and audio players: "bytes=0-" or "bytes=100-199". */
export function fileResponse({ bytes, type }: StoredFile, range: string | null): Response {
  const headers = {
    'content-type': type,
    'accept-ranges': 'bytes',
    'cache-control': 'private, max-age=86400',
    'content-security-policy': 'sandbox',
  };
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range ?? '') ?? [];
  if (from === undefined) return new Response(bytes, { headers });
  const last = Math.min(to ? Number(to) : bytes.length - 1, bytes.length - 1);
  if (Number(from) > last)
    return new Response(null, { status: 416, headers: { 'content-range': `bytes */${bytes.length}` } });
  const piece = bytes.slice(Number(from), last + 1);
  return new Response(piece, {
    status: 206,
    headers: { ...headers, 'content-range': `bytes ${from}-${last}/${bytes.length}` },
  });
}
