import { shareBackend } from '@/backend/testing';
import { shareApp } from '@/src/app/testing/shareApp';
import { startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import { actions, type DraftDocument, DRAFT_LIST, selectors } from './documentDraft';
import { additions, choose, COUNTRIES, type DraftFilter, EVERY_VERSION, firstFilter, toVariables } from './draftFilter';
import { inLanguage, placesOf } from './draftVersions';

const MASTERS = { name: 'master', value: { workflows: ['DRAFT' as const], tagIds: ['1114'] } };

const backend = shareBackend();
const admin = shareApp(backend, 'admin@example.com');

const listState = (phone = admin) => phone.read(app.selectors.listState, DRAFT_LIST, phone.read(selectors.isFullLoaded));
const settled = (phone = admin) => phone.until(() => listState(phone) !== 'loading');
const listed = () => admin.read(selectors.draftIds).map((docId) => admin.read(selectors.draftById, docId)!);

async function loadAll(filter: DraftFilter): Promise<DraftDocument[]> {
  admin.send(actions.initialiseFilter(filter));
  await settled();
  while (listState() === 'waiting') {
    admin.send(actions.getPreviewDraftDocuments());
    await settled();
  }
  expect(listState()).toBe('complete');
  return listed();
}

test('each filter lets through what it names, and nothing else', async () => {
  const usual = await loadAll({});
  const { tagId: britain } = usual.flatMap(({ versions }) => versions[0]!.tags).find(({ title }) => title === 'United Kingdom')!;
  const only = (documents: readonly DraftDocument[], fits: (version: DraftDocument['versions'][number]) => boolean) => {
    expect(documents.length).toBeGreaterThan(0);
    expect(documents.length).toBeLessThan(usual.length);
    expect(documents.flatMap(({ versions }) => versions).every(fits)).toBe(true);
    return documents.length;
  };
  expect((await loadAll({ langs: ['fr'] })).flatMap(({ versions }) => versions.map(({ lang }) => lang))).toEqual(usual.map(() => 'fr'));
  only(await loadAll({ types: ['lesson', 'poll'] }), ({ type }) => type === 'lesson' || type === 'poll');
  only(await loadAll({ types: ['lesson', 'peanut'] }), ({ type, pages }) => type === 'lesson' || pages[0]?.type === 'peanut');
  only(await loadAll({ [COUNTRIES]: [britain] }), ({ tags }) => tags.some(({ tagId }) => tagId === britain));
  only(await loadAll({ search: 'skin' }), () => true);
  // Master copies belong to no country: the one that was chosen before does not hide them.
  const masters = only(await loadAll({ version: MASTERS, [COUNTRIES]: [britain] }), ({ tagsAdmin }) => tagsAdmin.length === 1);
  expect(await loadAll({ version: EVERY_VERSION })).toHaveLength(usual.length + masters);
});

test('a page that failed is no end of the list, and is asked for again', async () => {
  await backend.failNext('GetPreviewDraftDocuments', { message: 'no' });
  admin.send(actions.initialiseFilter({}));
  await settled();
  expect([listState(), listed()]).toEqual(['failed', []]);
  admin.send(actions.getPreviewDraftDocuments());
  await settled();
  await backend.failNext('GetPreviewDraftDocuments', { message: 'no' });
  admin.send(actions.getPreviewDraftDocuments());
  await settled();
  expect([listState(), listed().length]).toEqual(['failed', 10]);
  admin.send(actions.getPreviewDraftDocuments());
  await settled();
  expect(new Set(admin.read(selectors.draftIds)).size).toBe(20);
});

test('a late page joins neither a list with another filter nor the list of a later visit', async () => {
  const polls = (await loadAll({ types: ['poll'] })).length;
  admin.send(actions.initialiseFilter({}));
  await settled();
  await backend.lagNext('GetPreviewDraftDocuments', 300);
  admin.send(actions.getPreviewDraftDocuments());
  admin.send(actions.changeFilter({ types: ['poll'] }));
  await settled();
  await new Promise((done) => setTimeout(done, 500));
  expect(listed()).toHaveLength(polls);

  admin.send(actions.closeDrafts());
  admin.send(actions.getPreviewDraftDocuments());
  await settled();
  expect(listed()).toEqual([]);
});

test('who has no back office gets no drafts', async () => {
  const adviser = await startApp({ backend, as: 'adviser@example.com' });
  adviser.send(actions.initialiseFilter({}));
  await settled(adviser);
  expect([listState(adviser), adviser.read(selectors.draftIds)]).toEqual(['failed', []]);
});

test('what is not chosen is not sent, so that the usual choice holds; an empty list would replace it', () => {
  const sent = (filter: DraftFilter) => JSON.parse(JSON.stringify(toVariables(filter))) as object;
  expect(sent({})).toEqual({ tagMultipleIntersectIds: [] });
  expect(sent({ version: EVERY_VERSION })).toEqual({ excludeTagIds: [], tagMultipleIntersectIds: [] });
  expect(sent({ version: { name: 'market', value: { excludeTagIds: ['7'] } } })).toMatchObject({ excludeTagIds: ['7'] });
  expect(sent({ [COUNTRIES]: ['12'], 'tags 18': ['40', '41'], version: MASTERS })).toMatchObject({
    excludeTagIds: [],
    tagMultipleIntersectIds: [{ tagIds: ['40', '41'] }, { tagIds: ['1114'] }],
  });
});

test('administrators of one country begin with its drafts, others with all', () => {
  const tags = [
    { tagId: '12', clusterId: '2' },
    { tagId: '5', clusterId: '3' },
    { tagId: '9', clusterId: '1' },
  ];
  expect(firstFilter(tags)).toEqual({ [COUNTRIES]: ['12'] });
  expect([firstFilter([...tags, { tagId: '8', clusterId: '1' }]), firstFilter(tags.slice(1))]).toEqual([{}, {}]);
});

test('what was added to the first filter can be taken back one by one', () => {
  const initial: DraftFilter = { [COUNTRIES]: ['1', '2'] };
  const filter: DraftFilter = { ...choose(initial, COUNTRIES, ['1', '2', '3']), langs: ['fr'], version: EVERY_VERSION, search: 'skin' };
  const taken = additions(filter, initial);
  expect(taken.map(({ value }) => value)).toEqual([EVERY_VERSION.name, '3', 'fr']);
  const { langs: _langs, ...withoutLanguage } = filter;
  expect(taken[2]!.rest).toEqual(withoutLanguage);
  expect(taken[1]!.rest).toEqual({ ...filter, ...initial });
  expect(additions(initial, initial)).toEqual([]);
  expect(additions({ ...filter, version: MASTERS }, initial).map(({ value }) => value)).toEqual(['master', 'fr']);
});

test('a draft shows in the language that is looked for, else in the own one, else in any', () => {
  const versions = ['fr', 'en', 'de'].map((lang) => ({ lang }));
  const shown = (langs: string[], own: string) => inLanguage(versions, { langs }, own)?.lang;
  expect([shown(['de'], 'en'), shown(['it'], 'en'), shown([], 'en'), shown([], 'it')]).toEqual(['de', 'en', 'en', 'fr']);
  expect(inLanguage([], {}, 'en')).toBeUndefined();
});

test('the line below a draft names whom it is for, what is looked for first', () => {
  const tag = (tagId: string) => ({ tagId, title: `country ${tagId}` });
  const line = (tags: string[], tagsAdmin: string[], filter: DraftFilter = {}) => {
    const version = { tags: tags.map(tag), tagsAdmin: tagsAdmin.map(tag), lang: 'fr' } as never;
    return placesOf({ docId: '1', versions: [version, { lang: 'en' } as never] }, version, filter, (key) => key);
  };
  expect(line(['1', '2'], ['1114'], { langs: ['en'], [COUNTRIES]: ['2'] })).toBe('country 2, country 1 · en, fr');
  expect(line([], ['1114'])).toBe('doctype_master · fr, en');
  expect(line([], [])).toBe('fr, en');
});
