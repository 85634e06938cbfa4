import { shareBackend } from '@/backend/testing';
import { shareApp } from '@/src/app/testing/shareApp';
import { actions, selectors } from './answerPermissions';

const backend = shareBackend();
const phone = shareApp(backend);

const PAIR = {
  type: 'toggle',
  clusterId: 2,
  tagsAll: { query: 'all', title: 'All countries', initValue: true },
  tagsMe: { tagId: 101, query: 'my', title: 'France', initValue: false },
};

const answerWith = (operation: string, data: object) => backend.failNext(operation, { status: 200, body: { data } });
async function serve(documentRules: string) {
  const builds = phone.sent(actions.setPermissionsItems).length;
  await answerWith('DocumentRules', { me: { documentRules } });
  phone.dispatch(actions.start());
  await phone.until(() => phone.sent(actions.setPermissionsItems).length > builds);
}
const form = () => ({
  ...phone.read(selectors.access),
  shown: phone.read(selectors.groups).flatMap(({ items }) => items),
});

test('in an answer\'s visibility settings, "everyone" and "my group" are never both on, and switches whose parent switch is off are hidden', async () => {
  await answerWith('ChildrenTags', { tags: [{ childTags: [{ tagId: '401', title: 'Opéra' }] }] });
  await answerWith('TagsRef', { tags: [{ tagId: '501', title: 'Trainers' }] });
  // The "Shops" switches belong under switch 101, which comes later in the list: the order must not matter.
  await serve(JSON.stringify([{ title: 'Shops', tagMask: 101 }, PAIR, { title: 'Jobs', clusterId: 5, tagMask: null }]));
  expect(form()).toEqual({ access: 'public', rule: 'all', clusterId: '2', shown: ['all', '101', '501'] });
  phone.dispatch(actions.updateToogle('all', false));
  expect(form()).toMatchObject({ rule: 'my', shown: ['401', 'all', '101', '501'] });
  phone.dispatch(actions.updateToogle('401', true));
  expect(form().rule).toBe('my');
  phone.dispatch(actions.updateToogle('101', false));
  expect(form()).toMatchObject({ rule: 'all', shown: ['all', '101', '501'] });
});

test.each([['""'], ['no rules'], ['{"a": 1}'], ['[null, 7]']])(
  "an answer's visibility form shows no switches if the server's list of switches is invalid: %s",
  async (text) => {
    await serve(JSON.stringify([PAIR]));
    await serve(text);
    expect(form()).toEqual({ access: 'public', rule: 'noRule', clusterId: '0', shown: [] });
    expect(phone.read(selectors.hasChoice)).toBe(false);
  },
);
