import { UserCard } from './UserCard';

const person = {
  userId: '1',
  shortBio: 'Sales adviser',
  profile: { firstName: 'Margarethe-Alexandra', lastName: 'von Hohenstein-Waldburg zu Wolfegg' },
};

export const states = {
  'A person': () => <UserCard data={person} />,
  'With presence and a line of one’s own': () => <UserCard data={person} showUserStatus optText="Yesterday, 14:05" />,
  'No names': () => <UserCard data={{ userId: '2' }} />,
};
