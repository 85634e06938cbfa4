const LETTERS = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz-';

/**
 * Generates a client id, which identifies a message until the server assigns its own id. Short, URL-safe and unique in
 * practice.
 */
export function newClientId(): string {
  const time = Date.now().toString(36);
  return time + Array.from({ length: 10 }, () => LETTERS[Math.floor(Math.random() * LETTERS.length)]).join('');
}
