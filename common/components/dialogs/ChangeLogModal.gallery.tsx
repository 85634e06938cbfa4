import { useEffect } from 'react';
import { actions } from '@/src/state/appConfig';
import { useAppDispatch } from '@/src/state/storeHooks';
import { ChangeLogModal } from './ChangeLogModal';

const changes = [
  {
    icon: 'chat',
    title: 'Meet your colleagues',
    description: 'Find anybody in the firm by name, shop or city, and write to them.',
  },
  { title: 'Without a glyph', description: 'A change may have none.' },
];

export const states = {
  'A new version': () => {
    const dispatch = useAppDispatch();
    useEffect(() => dispatch(actions.setChangeLog(`0.9.${Date.now()}`, changes)), [dispatch]);
    return <ChangeLogModal />;
  },
};
