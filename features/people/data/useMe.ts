import { useSelector } from 'react-redux';
import { selectors } from './me';

export const useMe = () => ({ userId: useSelector(selectors.userId) });
