let channel: BroadcastChannel | undefined;
const open = () => (channel ??= new BroadcastChannel('lumacrest'));

/** Broadcasts a message to the app's other browser tabs. */
export const broadcastToOtherTabs = (message: string) => open().postMessage(message);

/** Subscribes to messages from the app's other browser tabs. Returns the unsubscribe function. */
export function onOtherTab(listener: (message: string) => void): () => void {
  const notify = ({ data }: MessageEvent<string>) => listener(data);
  open().addEventListener('message', notify);
  return () => open().removeEventListener('message', notify);
}
