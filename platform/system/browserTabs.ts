/** No-op on native. On the web, the app may be open in several tabs that share the same storage. */
export const broadcastToOtherTabs = (_message: string) => {};
export const onOtherTab = (_listener: (message: string) => void) => () => {};
