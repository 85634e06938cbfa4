/** No-op on native. On the web, the app may be open in several tabs that share the same storage. */
export const broadcastToOtherWindows = (_message: string) => {};
export const onOtherWindow = (_listener: (message: string) => void) => () => {};
