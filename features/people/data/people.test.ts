/*
 * Drives one app instance against one backend and checks how the people state behaves when
 * requests overlap, fail, arrive late or get lost. A test dispatches actions on `alice`, waits
 * until a selector shows that the work has ended, and then compares what the store holds. To
 * disturb an answer, a test tells the backend in advance what to do with the next request of a
 * given operation name, so this has to come before the dispatch that sends it.
 */
import { shareBackend } from '@/backend/testing';
import * as homeFlow from '@/features/feed/data/homeFlow';
import { shareApp } from '@/src/app/testing/shareApp';
import * as app from '@/src/state/app';
import { NO_INTERNET } from '@/src/state/network';
import * as outbox from '@/src/state/outbox';
import * as me from './me';
import * as meProfile from './meProfile';
import { profileDraft } from './meProfileChanges';
import * as meTags from './meTags';
import * as tagsRef from './tagsRef';
import * as users from './users';

const backend = shareBackend();
const alice = shareApp(backend);

const request = (name: string) => alice.read(app.selectors.request, name);
const done = (...names: string[]) => alice.until(() => names.every((name) => request(name).done));
const operations = async (name: string) => (await backend.received()).filter((arrival) => arrival.name === name);

test('loads the online status of chat contacts soon after start-up', async () => {
  await alice.until(({ users: { userStatus } }) => Object.keys(userStatus).length > 30);
});

test("stores an empty profile when the server returns null for the signed-in user's profile", async () => {
  await done('load profile');
  // The start-up load has finished by now, so this answer goes to the request below. It is a
  // successful response whose profile is null, not an error, which is why the request must count
  // as a success and leave {}.
  await backend.failNext('GetMeProfile', { status: 200, body: { data: { me: { profile: null } } } });
  alice.dispatch(meProfile.actions.requestLoadProfile());
  await done('load profile');
  expect([request('load profile').success, alice.read(meProfile.selectors.profile)]).toEqual([true, {}]);

  alice.dispatch(meProfile.actions.requestLoadProfile());
  await alice.until(() => alice.read(meProfile.selectors.profile).firstName);
});

test('applies two concurrent profile saves and leaves the other fields unchanged', async () => {
  // The second argument names the request, so the test can wait for each save separately. Neither
  // save is awaited before the other is dispatched, so one that wrote back a whole profile could
  // undo the other's field.
  alice.dispatch(meProfile.actions.requestUpdateProfile({ city: 'Lille' }, 'city'));
  alice.dispatch(meProfile.actions.requestUpdateProfile({ resume: 'New here.' }, 'resume'));
  await done('city', 'resume');
  expect(alice.read(meProfile.selectors.profile)).toMatchObject({
    userId: '1',
    firstName: 'Alice',
    city: 'Lille',
    resume: 'New here.',
  });

  await backend.failNext('UpdateMeProfile', { message: 'no' });
  alice.dispatch(meProfile.actions.requestUpdateProfile({ city: 'Nice' }, 'refused'));
  await done('refused');
  expect([request('refused').fail, alice.read(meProfile.selectors.profile).city]).toEqual([true, 'Lille']);
  // The feed waits for a running profile save, so it must notice that the save has failed.
  alice.dispatch(homeFlow.actions.requestLoadFlow());
  await alice.until((state) => homeFlow.selectors.idsFlowCount(state) > 0);
});

test('a second edit of the "About" text outlives a rejected first one', async () => {
  await backend.failNext('UpdateMeProfile', { message: 'no' });
  alice.dispatch(meProfile.actions.requestUpdateProfile({ resume: 'Skin expert' }));
  // `from` holds the text that the draft was based on, here the one whose save is refused. After
  // the refusal the newer text must still be there, with `from` no longer set.
  alice.dispatch(profileDraft.write('resume', { text: 'Skin and hair expert', from: 'Skin expert' }));
  await alice.until((state) => !outbox.selectors.hasWaiting(state));
  expect(alice.read(profileDraft.written, 'resume')).toEqual({ text: 'Skin and hair expert' });
});

test('saving the user’s tags fails if the tags cannot be reloaded afterwards, but saving again then succeeds', async () => {
  const [first] = alice.read(meTags.selectors.tags);
  alice.dispatch(meTags.actions.removeTag(first!));
  // Fails the reload and not the save itself. The request then counts as failed and the tags stay
  // marked as unsaved, so that saving again has something to do.
  await backend.failNext('GetMeTags', { message: 'no' });
  alice.dispatch(meTags.actions.requestSaveTags('first'));
  await done('first');
  expect([request('first').fail, alice.read(meTags.selectors.hasTagsToSave)]).toEqual([true, true]);

  alice.dispatch(meTags.actions.requestSaveTags('second'));
  await done('second');
  expect([request('second').success, alice.read(meTags.selectors.hasTagsToSave)]).toEqual([true, false]);
  expect(alice.read(meTags.selectors.tagIds)).not.toContain(first!.tagId);
});

test('does not overwrite a saved profile or saved tags with a stale response', async () => {
  const [tag] = alice.read(meTags.selectors.tags);
  await backend.lagNext('GetMeProfile', 600);
  await backend.lagNext('GetMeTags', 600);
  alice.dispatch(meProfile.actions.requestLoadProfile());
  alice.dispatch(meTags.actions.requestLoadTags());
  // Both loads must be under way before the edits are made. Otherwise their responses would not be
  // older than the saves, and the test would prove nothing.
  await alice.until(() => !request('load profile').done && !request('load meTags').done);
  alice.dispatch(meProfile.actions.requestUpdateProfile({ city: 'Metz' }, 'late city'));
  alice.dispatch(meTags.actions.removeTag(tag!));
  alice.dispatch(meTags.actions.requestSaveTags('late tags'));
  // Waits for the delayed loads as well as the saves, because only once their responses have
  // arrived could old data replace the new city or bring back the removed tag.
  await done('late city', 'late tags', 'load profile', 'load meTags');
  expect(alice.read(meProfile.selectors.profile).city).toBe('Metz');
  expect(alice.read(meTags.selectors.tagIds)).not.toContain(tag!.tagId);
});

test('paginates the user search and ignores a late response to an earlier query', async () => {
  // The text changes as soon as a search starts, so it does not show that results have arrived.
  // `loading` turns false after searchUsers has stored them.
  const answered = (text: string) =>
    alice.until(() => alice.read(users.selectors.search) === text && !alice.read(users.selectors.loading));
  const names = () => alice.read(users.selectors.result).map(({ profile }) => profile!.firstName!);

  alice.dispatch(users.actions.requestSearchUsers('mar'));
  await answered('mar');
  const [firstPage] = [alice.read(users.selectors.resultIds)];
  // Repeating the same text asks for the next page: 30 users are stored, so searchUsers skips 30.
  // The first 30 IDs must stay in place, and more than 30 distinct IDs prove that the second page
  // brought new users.
  alice.dispatch(users.actions.requestSearchUsers('mar'));
  await answered('mar');
  expect(firstPage).toHaveLength(30);
  expect(alice.read(users.selectors.resultIds).slice(0, 30)).toEqual(firstPage);
  expect(new Set(alice.read(users.selectors.resultIds)).size).toBeGreaterThan(30);

  await backend.delayNext('SearchUsers', 300);
  alice.dispatch(users.actions.requestSearchUsers('theo'));
  alice.dispatch(users.actions.requestSearchUsers('emma'));
  await answered('emma');
  // 400 ms is longer than the 300 ms delay, so a response to 'theo' that was not ignored would
  // have changed the list by now.
  await new Promise((soon) => setTimeout(soon, 400));
  expect(names().every((name) => name === 'Emma')).toBe(true);

  alice.dispatch(users.actions.requestSearchUsers('alice adviser'));
  await answered('alice adviser');
  expect([names(), alice.read(users.selectors.endReached)]).toEqual([[], true]);

  // While offline, the search stays loading instead of showing an empty result.
  alice.device.connect(false);
  await backend.failNext('SearchUsers', 'cut', { times: 100 });
  alice.dispatch(users.actions.requestSearchUsers('theo trainer'));
  await alice.until(() => alice.sent(app.actions.setBannerConfig).some(({ config }) => config?.text === NO_INTERNET));
  expect(alice.read(users.selectors.loading)).toBe(true);
  await backend.clear();
  alice.device.connect(true);
  // No search is dispatched again. The one that was waiting must finish by itself after the
  // connection returns.
  await answered('theo trainer');
  expect(names()).toEqual(['Theo']);

  // The people filter opens above the directory, which shows the search.
  const choices = () => alice.read(users.selectors.filterChoices).map(({ profile }) => profile!.firstName!);
  alice.dispatch(users.actions.requestFilterChoices('emma'));
  await alice.until(() => choices().length > 0);
  // Several people can be called Emma, hence the set. Loading the choices must leave the
  // directory's own result, Theo, unchanged.
  expect([new Set(choices()), names()]).toEqual([new Set(['Emma']), ['Theo']]);
});

test('stores the users of two simultaneous requests, and requests only users who are not stored yet', async () => {
  alice.dispatch(users.actions.requestLoadUsers(['2', '3']));
  alice.dispatch(users.actions.requestLoadUsers(['4']));
  const isThere = (userId: string) => !alice.read(users.selectors.user, userId).notLoaded;
  await alice.until(() => ['2', '3', '4'].every(isThere));
  await backend.clear();
  // User 4 is already stored, so the request should contain only 5000. The array comparison also
  // checks the length, so a second loadUsers request would fail the test.
  alice.dispatch(users.actions.requestLoadUsers(['4', '5000']));
  await alice.until(() => isThere('5000'));
  expect((await operations('loadUsers')).map(({ content }) => content)).toMatchObject([
    { userIds: ['5000'], count: 1 },
  ]);
});

test("loads another user's tags and the profile fields that the app config defines", async () => {
  alice.dispatch(users.actions.requestLoadMoreInfosUser('2'));
  await alice.until(() => alice.read(users.selectors.user, '2').tags);
  expect(alice.read(users.selectors.user, '2')).toMatchObject({
    profile: { firstName: 'Theo', city: 'Lyon' },
    shortBio: expect.stringContaining('Trainer'),
  });
  expect(alice.read(users.selectors.userTemplate)).toBeDefined();
});

test('distinguishes a deleted user from a profile that failed to load', async () => {
  const load = async () => {
    alice.dispatch(users.actions.requestLoadMoreInfosUser('99999'));
    await done(users.personRequest('99999'));
    return alice.read(app.selectors.listState, users.personRequest('99999'), true);
  };
  await backend.failNext('moreInfosUser', { message: 'no' });
  expect(await load()).toBe('failed');
  // Now the request succeeds but finds no such user. The list state is therefore 'complete', while
  // the record stays `notLoaded`.
  expect(await load()).toBe('complete');
  expect(alice.read(users.selectors.user, '99999').notLoaded).toBeTruthy();

  // Deleted users can still be cached as members of old conversations.
  for (const userId of ['99998', '99999'])
    alice.dispatch(users.actions.addUser({ userId, profile: { firstName: 'Old', lastName: 'Friend' } }));
  expect(await load()).toBe('complete');
  expect(alice.read(users.selectors.user, '99999')).toMatchObject({ profile: { firstName: 'Old' }, hasLeft: true });

  alice.dispatch(users.actions.personLeft('2'));
  // With `true`, users who are already stored are requested too, as '99998' is here. The answer
  // must correct both records: '2' still exists and loses the mark, while '99998' gains it.
  alice.dispatch(users.actions.requestLoadUsers(['2', '99998'], true));
  await alice.until(() => alice.read(users.selectors.user, '99998').hasLeft);
  expect(alice.read(users.selectors.user, '2').hasLeft).toBe(false);
});

test('the user search has the filters that the server configures, such as one for each country', async () => {
  // Slows one tag list down, so that the filters would be stored without its tags if
  // getSearchFilters did not wait for it.
  await backend.delayNext('TagsRef', 50);
  alice.dispatch(users.actions.getSearchFilters());
  await alice.until(() => alice.read(users.selectors.filtersGroupsIds).length > 0);
  const [clusterId] = alice.read(users.selectors.filtersGroupsIds);
  alice.dispatch(users.actions.setGroupFilter(clusterId!));
  expect(alice.read(users.selectors.allValidTags).length).toBeGreaterThan(1);
});

test('the cities of a country stay its children when all cities are loaded later', async () => {
  alice.dispatch(tagsRef.actions.requestLoadChildrenTags('101', 1));
  const list = tagsRef.createChildSelector();
  await alice.until(() => alice.read(list, '101').length > 0);
  const cities = alice.read(list, '101');
  expect(cities.map(({ title }) => title)).toContain('Paris');
  const { clusterId } = cities[0]!;
  // Loads the same cities again as part of their whole cluster. If storing them dropped their link
  // to the country, the list for '101' would shrink.
  alice.dispatch(tagsRef.actions.requestLoadCluster(clusterId));
  await alice.until((state) => app.selectors.request(state, tagsRef.clusterRequest(clusterId)).success);
  expect(alice.read(list, '101')).toHaveLength(cities.length);
});

test('changes the password only when the old one is correct, and says so if the response was lost', async () => {
  const outcome = async (old: string, next: string) => {
    // Clears the previous message first. Otherwise the wait below would end at once with the
    // outcome of the last attempt.
    alice.dispatch(me.actions.resetChangePassword());
    alice.dispatch(me.actions.requestChangePassword(old, next));
    await alice.until(() => alice.read(me.selectors.messageChangePassword) !== '');
    return alice.read(me.selectors.messageChangePassword);
  };
  expect(await outcome('guess', 'Another1!')).not.toBe('DONE');
  const { fetch } = globalThis;
  // Like a browser, repeats a request whose connection was closed without a response.
  const network = jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
    await fetch(...request);
    return fetch(...request);
  });
  // The first copy changes the password, so the repeated one arrives with an old password that is
  // no longer valid. The result must still be 'DONE'.
  expect(await outcome('Lumacrest1!', 'Another1!')).toBe('DONE');
  network.mockRestore();
  const refusal = JSON.stringify({ status: false, error: { code: 'invalid_password' } });
  await backend.failNext('updateLogged', { status: 200, body: { data: { me: { changePassword: refusal } } } });
  expect(await outcome('Another1!', 'Lumacrest1!')).toBe('password_not_changed');
  // Without a response it is unknown whether the password changed, so the message differs from
  // both success and refusal.
  await backend.failNext('updateLogged', 'lost');
  expect(await outcome('Another1!', 'Lumacrest1!')).toBe('password_unconfirmed');
});
