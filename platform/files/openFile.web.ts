import { assertSafeUrl } from '../system/isSafeUrl';

/** Shows a file from the web in a tab of its own: browsers draw what they can and save the rest. */
export const openFile = async (address: string, _name: string, _isAwaited: () => boolean): Promise<void> => {
  assertSafeUrl(address);
  window.open(address, '_blank', 'noopener');
};
