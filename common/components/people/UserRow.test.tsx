import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import * as users from '@/features/people/data/users';
import { rootReducer } from '@/src/app/store/reducer';
import { UserRow } from './UserRow';
import { withUser } from './withUser';

const people = Array.from({ length: 500 }, (_, index) => ({
  userId: String(index),
  shortBio: 'Adviser',
  profile: { firstName: `First${index}`, lastName: 'Last' },
}));

test('when one name changes, only one of 500 user rows re-renders', async () => {
  const store = legacy_createStore(rootReducer);
  store.dispatch(users.actions.addUsers(people));
  const rendered: string[] = [];
  const Row = withUser()(({ user }) => {
    rendered.push(user!.userId);
    return <Text>{user!.profile!.firstName}</Text>;
  });
  await render(
    <Provider store={store}>
      {people.map(({ userId }) => (
        <Row key={userId} userId={userId} />
      ))}
    </Provider>,
  );
  rendered.length = 0;

  await act(
    async () =>
      void store.dispatch(
        users.actions.addUsers(people.map((person) => ({ ...person, profile: { ...person.profile } }))),
      ),
  );
  expect(rendered).toEqual([]);
  await act(
    async () => void store.dispatch(users.actions.addUser({ userId: '250', profile: { firstName: 'Renamed' } })),
  );
  expect(rendered).toEqual(['250']);
  expect(screen.getByText('Renamed')).toBeTruthy();
});

test('a user row is empty until its user is loaded, unless the name is passed in the author prop', async () => {
  const store = legacy_createStore(rootReducer);
  await render(
    <Provider store={store}>
      <UserRow userId="7" />
      <UserRow userId={-1} author={{ profile: { firstName: 'Luma' } }} />
    </Provider>,
  );
  expect(screen.getByText(/Luma/)).toBeTruthy();
  expect(screen.queryByText('Ada Moreau')).toBeNull();
  await act(
    async () =>
      void store.dispatch(users.actions.addUser({ userId: '7', profile: { firstName: 'Ada', lastName: 'Moreau' } })),
  );
  expect(screen.getByText('Ada Moreau')).toBeTruthy();
});
