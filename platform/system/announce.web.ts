/** No-op on the web: browsers announce live regions automatically. */
export function announce(_text: string) {}
