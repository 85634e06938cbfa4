/** What follows the last "/" of an address. */
export const lastSegment = (address: string) => address.slice(address.lastIndexOf('/') + 1);

/** Tells files of the same name apart. */
export const stamp = () => `${Date.now()}${Math.floor(Math.random() * 1000)}`;

const LONGEST = 120;

/** A name from outside as the name of a file, and of nothing but a file: no folders, no control characters, no hidden file. */
export function safeFileName(name: string): string {
  const [last = ''] = name.split(/[/\\]/).slice(-1);
  const plain = last.replace(/[\p{Cc}\p{Cf}:*?"<>|]/gu, '').replace(/^[.\s]+|[.\s]+$/g, '');
  return plain.slice(-LONGEST) || 'file';
}
