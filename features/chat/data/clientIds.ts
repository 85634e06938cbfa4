const LETTERS = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz-';

/** A short text that is unique in practice and safe in an address: the id that this device gives a message. */
export function newClientId(): string {
  const time = Date.now().toString(36);
  return time + Array.from({ length: 10 }, () => LETTERS[Math.floor(Math.random() * LETTERS.length)]).join('');
}
