import { shareBackend } from '@/backend/testing';
import { shareApp } from '@/src/app/testing/shareApp';
import * as app from '@/src/state/app';
import { actions, selectors } from './answerPermissions';
import { EMPTY_FORM } from './documentRules';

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

test('when an expert chooses who may read an answer, turning "everyone" off turns "my group" on and shows the switches that belong to it', async () => {
  await answerWith('ChildrenTags', { tags: [{ childTags: [{ tagId: '401', title: 'Opéra' }] }] });
  await answerWith('TagsRef', { tags: [{ tagId: '501', title: 'Trainers' }] });
  // "My group" is France (101). The "Shops" switches belong to it, although the server lists them first.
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
  "an expert gets no choice of who may read an answer if the server's options are invalid: %s",
  async (text) => {
    await serve(JSON.stringify([PAIR]));
    await serve(text);
    expect(form()).toEqual({ access: 'public', rule: 'noRule', clusterId: '0', shown: [] });
    expect(phone.read(selectors.hasChoice)).toBe(false);
  },
);

test('the expert’s choice of readers stays if the options load again, and if the tag of "my group" also has a switch elsewhere', async () => {
  await answerWith('TagsRef', { tags: [{ tagId: '101', title: 'France' }] });
  await serve(JSON.stringify([PAIR, { title: 'Countries', clusterId: 2 }]));
  await backend.delayNext('DocumentRules', 300);
  const builds = phone.sent(actions.setPermissionsItems).length;
  await answerWith('DocumentRules', { me: { documentRules: '' } });
  await answerWith('TagsRef', { tags: [{ tagId: '101', title: 'France' }] });
  phone.dispatch(actions.start());
  phone.dispatch(actions.updateToogle('101', true));
  expect(form().rule).toBe('my');
  await phone.until(() => phone.sent(actions.setPermissionsItems).length > builds);
  expect(form()).toEqual({ access: 'public', rule: 'my', clusterId: '2', shown: ['all', '101', '101'] });
});

test('the next answer starts with the server’s choice of readers, and one that was not sent with the expert’s', async () => {
  await serve(JSON.stringify([PAIR]));
  phone.dispatch(actions.updateToogle('101', true));
  expect(form().rule).toBe('my');
  await backend.failNext('DocumentRules', 'cut', { times: 10 });
  phone.dispatch(actions.start());
  expect(form().rule).toBe('all');
  const chosen = { access: 'public', rule: 'my', clusterId: '2' } as const;
  phone.dispatch(actions.start(chosen));
  expect(form().rule).toBe('my');

  // Without the options, for example after a change of language, the choice still counts.
  phone.dispatch(app.actions.clearPersist());
  phone.dispatch(actions.start(chosen));
  phone.dispatch(actions.updateAccessMode('private'));
  phone.dispatch(actions.updateAccessMode('public'));
  expect(phone.read(selectors.access)).toEqual(chosen);
  phone.dispatch(actions.setPermissionsItems(EMPTY_FORM));
  expect(phone.read(selectors.access)).toEqual(chosen);
});
