import { useSelector } from 'react-redux';
import { selectors } from './me';

/** The signed-in user's id. */
export const useMe = () => ({ userId: useSelector(selectors.userId) });
