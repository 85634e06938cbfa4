import { shareBackend } from '@/backend/testing';
import { shareApp } from '@/src/app/testing/shareApp';
import { startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import { actions, type DraftDocument, DRAFT_LIST, selectors } from './documentDraft';
import { chipsOf, type DocumentDraftFilter, firstFilter, toVariables, withValue } from './draftFilter';
import { infoLine, inLanguage } from './draftVersions';

const MASTERS = { master: 'master', workflows: ['DRAFT'], excludeTagIds: [] };

const backend = shareBackend();
const admin = shareApp(backend, 'admin@example.com');

const listState = (phone = admin) =>
  phone.read(app.selectors.listState, DRAFT_LIST, phone.read(selectors.isFullLoaded));
const settled = (phone = admin) => phone.until(() => listState(phone) !== 'loading');
const listed = () => admin.read(selectors.draftIds).map((docId) => admin.read(selectors.draftById, docId)!);

async function loadAll(filter: DocumentDraftFilter, search = ''): Promise<DraftDocument[]> {
  admin.dispatch(actions.initialiseFilter(filter));
  admin.dispatch(actions.changeSearch(search));
  await settled();
  while (listState() === 'waiting') {
    admin.dispatch(actions.getPreviewDraftDocuments());
    await settled();
  }
  expect(listState()).toBe('complete');
  return listed();
}

test('each filter lets through what it names, and nothing else', async () => {
  const usual = await loadAll({});
  const { tagId: britain } = usual
    .flatMap(({ versions }) => versions[0]!.tags)
    .find(({ title }) => title === 'United Kingdom')!;
  const only = (documents: readonly DraftDocument[], fits: (version: DraftDocument['versions'][number]) => boolean) => {
    expect(documents.length).toBeGreaterThan(0);
    expect(documents.length).toBeLessThan(usual.length);
    expect(documents.flatMap(({ versions }) => versions).every(fits)).toBe(true);
    return documents.length;
  };
  expect((await loadAll({ langs: ['fr'] })).flatMap(({ versions }) => versions.map(({ lang }) => lang))).toEqual(
    usual.map(() => 'fr'),
  );
  only(await loadAll({ types: ['lesson', 'poll'] }), ({ type }) => type === 'lesson' || type === 'poll');
  only(
    await loadAll({ types: ['lesson', 'card'], pageTypes: ['peanut'] }),
    ({ type, pages }) => type === 'lesson' || pages[0]?.type === 'peanut',
  );
  only(await loadAll({ tags: { 2: [britain] } }), ({ tags }) => tags.some(({ tagId }) => tagId === britain));
  only(await loadAll({}, 'skin'), () => true);
  // Master copies belong to no country: the one that was chosen before does not hide them.
  const masters = only(
    await loadAll({ ...MASTERS, tags: { 2: [britain], master: ['1114'] } }),
    ({ tagsAdmin }) => tagsAdmin.length === 1,
  );
  expect(await loadAll({ excludeTagIds: [] })).toHaveLength(usual.length + masters);
});

test('a page that failed is no end of the list, and is asked for again', async () => {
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
  expect(new Set(admin.read(selectors.draftIds)).size).toBe(20);
});

test('a late page joins neither a list with another filter nor the list of a later visit', async () => {
  const polls = (await loadAll({ types: ['poll'] })).length;
  admin.dispatch(actions.initialiseFilter({}));
  await settled();
  await backend.lagNext('GetPreviewDraftDocuments', 300);
  admin.dispatch(actions.getPreviewDraftDocuments());
  admin.dispatch(actions.changeFilter(['types'], ['poll']));
  await settled();
  await new Promise((done) => setTimeout(done, 500));
  expect(listed()).toHaveLength(polls);

  admin.dispatch(actions.closeDrafts());
  admin.dispatch(actions.getPreviewDraftDocuments());
  await settled();
  expect(listed()).toEqual([]);
});

test('who has no back office gets no drafts', async () => {
  const adviser = await startApp({ backend, as: 'adviser@example.com' });
  adviser.dispatch(actions.initialiseFilter({}));
  await settled(adviser);
  expect([listState(adviser), adviser.read(selectors.draftIds)]).toEqual(['failed', []]);
});

test('a short page does not end the list, an empty one does', async () => {
  admin.dispatch(actions.initialiseFilter({ types: ['poll'] }));
  await settled();
  expect([listed().length < 10, listState()]).toEqual([true, 'waiting']);
  admin.dispatch(actions.getPreviewDraftDocuments());
  await settled();
  expect(listState()).toBe('complete');
});

test('the list ends although a null entry makes every page overlap the one before', async () => {
  const all = await loadAll({ types: ['lesson'] });
  admin.dispatch(actions.resetDrafts(all.slice(1), false));
  admin.dispatch(actions.getPreviewDraftDocuments());
  await settled();
  expect(listState()).toBe('complete');
});

test('an administrator has draft rights', async () => {
  admin.dispatch(actions.requestloadUserAdminStatus());
  await admin.until((state) => selectors.hasDraftRights(state) !== null);
  expect(admin.read(selectors.hasDraftRights)).toBe(true);
});

test('an absent filter field is not sent, an empty list is, and a country does not narrow master copies', () => {
  const sent = (filter: DocumentDraftFilter) => JSON.parse(JSON.stringify(toVariables(filter, ''))) as object;
  expect(Object.keys(sent({}))).toEqual(['search', 'pageTypes', 'tagMultipleIntersectIds']);
  expect(sent({ ...MASTERS, tags: { 2: ['12'], 18: ['40', '41'], master: ['1114'] } })).toMatchObject({
    excludeTagIds: [],
    tagMultipleIntersectIds: [{ tagIds: ['40', '41'] }, { tagIds: ['1114'] }],
  });
});

test('administrators of one country start with its drafts, global ones with all', () => {
  const tags = [
    { tagId: '12', clusterId: 2 },
    { tagId: '9', clusterId: '1' },
  ];
  const filters = [tags, tags.slice(1), [...tags, { tagId: '8', clusterId: '1' }]].map(firstFilter);
  expect(filters.map((filter) => filter.tags)).toEqual([{ 2: ['12'] }, { 2: [] }, undefined]);
});

test('chips show what was added to the initial filter, and clearing the last tags removes their record', () => {
  const initial = { tags: { 2: ['1', '2'] } };
  const filter = {
    ...MASTERS,
    tags: { 2: ['1', '3'], master: ['1114'] },
    types: ['card'],
    pageTypes: ['peanut'],
    langs: ['fr'],
  };
  expect(chipsOf(filter, initial).map(({ value }) => value)).toEqual(['peanut', 'fr', 'master', '3']);
  expect(withValue(initial, ['tags', '2'], null)).toEqual({});
});

test('a card shows in the language that is looked for, else in the own one, else in any', () => {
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

test('the line below a draft names whom it is for, what is looked for first', () => {
  const tag = (tagId: string) => ({ tagId, title: `country ${tagId}` });
  const line = (tags: string[], tagsAdmin: string[], filter: DocumentDraftFilter = {}) => {
    const version = { tags: tags.map(tag), tagsAdmin: tagsAdmin.map(tag), lang: 'fr' } as never;
    return infoLine({ docId: '1', versions: [version, { lang: 'en' } as never] }, filter, (key) => key);
  };
  expect(line(['1', '2'], ['1114'], { langs: ['en'], tags: { 2: ['2'] } })).toBe('country 2, country 1 - en, fr');
  expect(line([], ['1114'])).toBe('doctype_master - fr, en');
  expect(line([], [])).toBe('fr, en');
});
