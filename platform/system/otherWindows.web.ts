let channel: BroadcastChannel | undefined;
const open = () => (channel ??= new BroadcastChannel('lumacrest'));

/** Reaches every other window of this browser that shows the app. */
export const tellOtherWindows = (news: string) => open().postMessage(news);

/** Calls `listener` when another window has told something, until the returned function is called. */
export function onOtherWindow(listener: (news: string) => void): () => void {
  const tell = ({ data }: MessageEvent<string>) => listener(data);
  open().addEventListener('message', tell);
  return () => open().removeEventListener('message', tell);
}
