import { findKnownPeople } from './knownPeople';

const people = [
  { userId: '1', profile: { firstName: 'Zoé', lastName: 'Adviser' } },
  { userId: '2', profile: { firstName: 'Ji-woo', lastName: 'Kim' } },
  { userId: '3', profile: { firstName: 'Élodie', lastName: 'Moreau' } },
  { userId: '4', profile: { firstName: '', lastName: null } },
  { userId: '5', profile: { firstName: 'Camille', lastName: 'Zola' } },
  { userId: '6', profile: { firstName: 'Michał', lastName: 'Nowak' } },
];

test.each([
  ['zo', ['5']],
  ['MOREAU  elo', ['3']],
  ['woo', ['2']],
  ['michal', ['6']],
  ['lodie', []],
  [' ', ['5', '3', '2', '6']],
])(
  'finds cached users by the beginning of their names, sorted by first name and without the signed-in user: search "%s"',
  (text, found) => {
    expect(findKnownPeople(people, text, '1').map(({ userId }) => userId)).toEqual(found);
  },
);
