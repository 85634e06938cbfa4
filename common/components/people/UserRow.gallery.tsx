import { useEffect } from 'react';
import * as users from '@/features/people/data/users';
import { now } from '@/src/core/dates';
import { useAppDispatch } from '@/src/state/storeHooks';
import { UserRow } from './UserRow';

const ada = { shortBio: 'Beauty adviser', profile: { firstName: 'Ada', lastName: 'Moreau' } };

export const states = {
  'Somebody in the store': () => {
    const dispatch = useAppDispatch();
    useEffect(() => dispatch(users.actions.addUser({ userId: '7', ...ada })), [dispatch]);
    return <UserRow userId="7" />;
  },
  'With a date': () => <UserRow userId={-1} author={ada} date={now() - 3_600_000} />,
  'A long name on a narrow phone': () => (
    <UserRow
      userId={-1}
      author={{
        shortBio: 'Regional trainer for skin care, fragrance and make-up',
        profile: { firstName: 'Maximiliane', lastName: 'von Hohenberg-Winterfeld' },
      }}
      date={now() - 3_600_000}
    />
  ),
  'Without a role': () => <UserRow userId={-1} author={{ profile: ada.profile }} />,
  'Not loaded yet: nothing': () => <UserRow userId="unknown" />,
};
