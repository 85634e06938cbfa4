/*
 * Tests drafts through a running app and a test backend, then checks the filter and version
 * helpers directly. The list tests dispatch an action, wait until the list is no longer loading
 * and read the result through selectors. They share one backend and one administrator session, so
 * most begin with `initialiseFilter`, which discards the previous list, filter and search.
 * Failures and delays are set up by query name before the action that triggers the query.
 */
import { shareBackend } from '@/backend/testing';
import { shareApp } from '@/src/app/testing/shareApp';
import { startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import { actions, type DraftDocument, DRAFT_LIST, selectors } from './documentDraft';
import { chipsOf, type DocumentDraftFilter, firstFilter, toVariables, withValue } from './draftFilter';
import { infoLine, inLanguage } from './draftVersions';

/**
 * The empty `excludeTagIds` is needed: without it the query's default would exclude tag 1114, and
 * with it the very drafts wanted here.
 */
const MASTERS = { master: 'master', workflows: ['DRAFT'], excludeTagIds: [] };

const backend = shareBackend();
const admin = shareApp(backend, 'admin@example.com');

const listState = (phone = admin) =>
  phone.read(app.selectors.listState, DRAFT_LIST, phone.read(selectors.isFullLoaded));
/**
 * Returns at once if nothing is loading, so the action has to be dispatched first.
 */
const settled = (phone = admin) => phone.until(() => listState(phone) !== 'loading');
const listed = () => admin.read(selectors.draftIds).map((docId) => admin.read(selectors.draftById, docId)!);

async function loadAll(filter: DocumentDraftFilter, search = ''): Promise<DraftDocument[]> {
  admin.dispatch(actions.initialiseFilter(filter));
  // Has to follow `initialiseFilter`, which resets the search to an empty string.
  admin.dispatch(actions.changeSearch(search));
  await settled();
  // A failed page also ends this loop, and the check below then reports it instead of the loop
  // running forever.
  while (listState() === 'waiting') {
    admin.dispatch(actions.getPreviewDraftDocuments());
    await settled();
  }
  expect(listState()).toBe('complete');
  return listed();
}

test('each filter returns only matching drafts', async () => {
  const usual = await loadAll({});
  // Looks the country up by title, so that the test does not depend on its id.
  const { tagId: britain } = usual
    .flatMap(({ versions }) => versions[0]!.tags)
    .find(({ title }) => title === 'United Kingdom')!;
  // The lower bound matters because `every` is true for an empty list. The upper bound shows that
  // the filter removed something.
  const only = (documents: readonly DraftDocument[], fits: (version: DraftDocument['versions'][number]) => boolean) => {
    expect(documents.length).toBeGreaterThan(0);
    expect(documents.length).toBeLessThan(usual.length);
    expect(documents.flatMap(({ versions }) => versions).every(fits)).toBe(true);
    return documents.length;
  };
  // The expected list has one "fr" for each usual draft: this filter narrows the versions, not the
  // number of drafts, so `only` does not fit.
  expect((await loadAll({ langs: ['fr'] })).flatMap(({ versions }) => versions.map(({ lang }) => lang))).toEqual(
    usual.map(() => 'fr'),
  );
  only(await loadAll({ types: ['lesson', 'poll'] }), ({ type }) => type === 'lesson' || type === 'poll');
  // `toVariables` adds the page types of other documents to "peanut", so lessons still match while
  // "feedQuizz" cards drop out.
  only(
    await loadAll({ types: ['lesson', 'card'], pageTypes: ['peanut'] }),
    ({ type, pages }) => type === 'lesson' || pages[0]?.type === 'peanut',
  );
  only(await loadAll({ tags: { 2: [britain] } }), ({ tags }) => tags.some(({ tagId }) => tagId === britain));
  // Checks only that the search shortens the list, not where the text was found.
  only(await loadAll({}, 'skin'), () => true);
  // The country filter must not hide drafts without a country.
  const masters = only(
    await loadAll({ ...MASTERS, tags: { 2: [britain], master: ['1114'] } }),
    ({ tagsAdmin }) => tagsAdmin.length === 1,
  );
  // With nothing excluded, the list is the usual drafts plus those without a country.
  expect(await loadAll({ excludeTagIds: [] })).toHaveLength(usual.length + masters);
});

test('after a page of drafts fails to load, the user can load that page again', async () => {
  // The list goes from 0 drafts (failure) to 10, stays at 10 (failure) and reaches 20, because a
  // failed page does not move the offset.
  await backend.failNext('GetPreviewDraftDocuments', { message: 'no' });
  admin.dispatch(actions.initialiseFilter({}));
  await settled();
  expect([listState(), listed()]).toEqual(['failed', []]);
  admin.dispatch(actions.getPreviewDraftDocuments());
  await settled();
  await backend.failNext('GetPreviewDraftDocuments', { message: 'no' });
  admin.dispatch(actions.getPreviewDraftDocuments());
  await settled();
  expect([listState(), listed().length]).toEqual(['failed', 10]);
  admin.dispatch(actions.getPreviewDraftDocuments());
  await settled();
  // The reducer removes repeated ids, so 20 means that the second page brought ten new drafts.
  expect(new Set(admin.read(selectors.draftIds)).size).toBe(20);
});

test('ignores drafts that arrive after the user has changed the filter or closed the screen', async () => {
  const polls = (await loadAll({ types: ['poll'] })).length;
  admin.dispatch(actions.initialiseFilter({}));
  await settled();
  // Holds back the page for the old filter, so that the filter changes while that page is still on
  // its way.
  await backend.lagNext('GetPreviewDraftDocuments', 300);
  admin.dispatch(actions.getPreviewDraftDocuments());
  admin.dispatch(actions.changeFilter(['types'], ['poll']));
  await settled();
  // Outlasts the 300 ms delay. Without this wait the check could pass before the late reply had a
  // chance to do harm.
  await new Promise((done) => setTimeout(done, 500));
  expect(listed()).toHaveLength(polls);

  // Closing sets the filter to null, so the next request ends without a query.
  admin.dispatch(actions.closeDrafts());
  admin.dispatch(actions.getPreviewDraftDocuments());
  await settled();
  expect(listed()).toEqual([]);
});

test('loading drafts fails for a user without back office access', async () => {
  const adviser = await startApp({ backend, as: 'adviser@example.com' });
  adviser.dispatch(actions.initialiseFilter({}));
  await settled(adviser);
  expect([listState(adviser), adviser.read(selectors.draftIds)]).toEqual(['failed', []]);
});

test('the drafts list loads more pages until a page is empty, even if an earlier page was not full', async () => {
  admin.dispatch(actions.initialiseFilter({ types: ['poll'] }));
  await settled();
  // A page of fewer than ten polls still brought new ids, so the list is not complete. The next
  // page brings none, which ends it.
  expect([listed().length < 10, listState()]).toEqual([true, 'waiting']);
  admin.dispatch(actions.getPreviewDraftDocuments());
  await settled();
  expect(listState()).toBe('complete');
});

test('paging reaches the end of the drafts list even if the response contains a null entry', async () => {
  const all = await loadAll({ types: ['lesson'] });
  // The store now holds one draft fewer than the server. With five lessons, `skip` is 4 and the
  // reply repeats the fifth, which is already listed, so the list counts as complete.
  admin.dispatch(actions.resetDrafts(all.slice(1), false));
  admin.dispatch(actions.getPreviewDraftDocuments());
  await settled();
  expect(listState()).toBe('complete');
});

test('an administrator is allowed to view drafts', async () => {
  admin.dispatch(actions.requestloadUserAdminStatus());
  // Null means that the rights have not arrived yet, so waiting for any other value also ends on a
  // refusal.
  await admin.until((state) => selectors.hasDraftRights(state) !== null);
  expect(admin.read(selectors.hasDraftRights)).toBe(true);
});

test('the drafts query contains only the filters that are set, and no country if the user wants drafts without a country', () => {
  // The JSON round trip drops undefined fields, which leaves those variables to the query's
  // defaults.
  const sent = (filter: DocumentDraftFilter) => JSON.parse(JSON.stringify(toVariables(filter, ''))) as object;
  expect(Object.keys(sent({}))).toEqual(['search', 'pageTypes', 'tagMultipleIntersectIds']);
  // Cluster 2 is left out because `master` is set. Number-like keys come first in an object, so 18
  // precedes "master".
  expect(sent({ ...MASTERS, tags: { 2: ['12'], 18: ['40', '41'], master: ['1114'] } })).toMatchObject({
    excludeTagIds: [],
    tagMultipleIntersectIds: [{ tagIds: ['40', '41'] }, { tagIds: ['1114'] }],
  });
});

test('the initial filter limits country administrators to their country, but not global administrators', () => {
  const tags = [
    { tagId: '12', clusterId: 2 },
    { tagId: '9', clusterId: '1' },
  ];
  // The cases are a country administrator, one without a country, who gets an empty list rather
  // than no `tags`, and a global administrator. Cluster ids occur as numbers and as strings.
  const filters = [tags, tags.slice(1), [...tags, { tagId: '8', clusterId: '1' }]].map(firstFilter);
  expect(filters.map((filter) => filter.tags)).toEqual([{ 2: ['12'] }, { 2: [] }, undefined]);
});

test('the drafts list shows a filter chip for each value that the user has added to the initial filter', () => {
  const initial = { tags: { 2: ['1', '2'] } };
  const filter = {
    ...MASTERS,
    tags: { 2: ['1', '3'], master: ['1114'] },
    types: ['card'],
    pageTypes: ['peanut'],
    langs: ['fr'],
  };
  // "card" never gets a chip, and country 1 was in the initial filter. The "master" tag is skipped
  // because the `master` field already gives that chip.
  expect(chipsOf(filter, initial).map(({ value }) => value)).toEqual(['peanut', 'fr', 'master', '3']);
  // Removing the last cluster removes `tags` itself, not just its entry.
  expect(withValue(initial, ['tags', '2'], null)).toEqual({});
});

test("an unpublished card opens in the filter's language, else the user's language, else the card's first language", () => {
  const versions = ['fr', 'en', 'de'].map((lang) => ({ lang }));
  const shown = (langs: string[], own: string) => inLanguage(versions, { langs }, own)?.lang;
  expect([shown(['de'], 'en'), shown(['it'], 'en'), shown([], 'en'), shown([], 'it')]).toEqual([
    'de',
    'en',
    'en',
    'fr',
  ]);
  expect(inLanguage([], {}, 'en')).toBeUndefined();
});

test("a draft's row lists its countries and languages, starting with those selected in the filter", () => {
  const tag = (tagId: string) => ({ tagId, title: `country ${tagId}` });
  const line = (tags: string[], tagsAdmin: string[], filter: DocumentDraftFilter = {}) => {
    // Countries are read from the first version only, so the second needs just a language.
    const version = { tags: tags.map(tag), tagsAdmin: tagsAdmin.map(tag), lang: 'fr' } as never;
    return infoLine({ docId: '1', versions: [version, { lang: 'en' } as never] }, filter, (key) => key);
  };
  // A draft with countries shows them even if it also has tag 1114.
  expect(line(['1', '2'], ['1114'], { langs: ['en'], tags: { 2: ['2'] } })).toBe('country 2, country 1 - en, fr');
  expect(line([], ['1114'])).toBe('doctype_master - fr, en');
  expect(line([], [])).toBe('fr, en');
});
