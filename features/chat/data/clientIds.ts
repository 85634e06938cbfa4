const LETTERS = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz-';

/** Creates an id for a new message, which identifies the message until the server assigns its own id. */
export function newClientId(): string {
  const time = Date.now().toString(36);
  return time + Array.from({ length: 10 }, () => LETTERS[Math.floor(Math.random() * LETTERS.length)]).join('');
}
