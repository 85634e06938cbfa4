export { Modal } from 'react-native';

/** Returns a function that closes this component's modal. On iOS it waits until the modals inside it have closed. */
export const useCloseInOrder = () => (close: () => void) => close();
