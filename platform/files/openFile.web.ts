import { assertSafeUrl } from '../system/isSafeUrl';

/** Opens a remote file in a new tab. The browser displays the types it supports and downloads the rest. */
export const openFile = async (url: string, _name: string, _isAwaited: () => boolean): Promise<void> => {
  assertSafeUrl(url);
  window.open(url, '_blank', 'noopener');
};
