import { getFullName } from './getFullName';
import { collectionToDict, createJsonMemo, filterObjectByKey, toCapitalise } from './objects';

test('a JSON memo returns its previous object if the new object has the same content', () => {
  const memo = createJsonMemo<{ id: number }[]>();
  const first = [{ id: 1 }];
  expect(memo.getValue()).toBeNull();
  expect(memo(first)).toBe(first);
  expect(memo([{ id: 1 }])).toBe(first);
  expect(memo.eq([{ id: 1 }])).toBe(true);

  const changed = [{ id: 2 }];
  expect(memo(changed)).toBe(changed);
});

test('builds a full name from the name parts that are present', () => {
  expect(getFullName({ profile: { firstName: 'Ada', lastName: 'Moreau' } })).toBe('Ada Moreau');
  expect(getFullName({ profile: { firstName: 'Ada', lastName: 'Moreau' } }, 'lastName')).toBe('Moreau Ada');
  expect(getFullName({ profile: { firstName: 'Ada', lastName: null } }, 'lastName')).toBe('Ada');
  expect(getFullName(undefined)).toBe('');
});

test('text and object helpers return null for missing input, and an index by id keeps the last item with each id', () => {
  expect([toCapitalise('mY WORD'), toCapitalise('')]).toEqual(['My word', null]);
  expect(filterObjectByKey({ a: 1, b: 2 }, (key) => key === 'b')).toEqual({ b: 2 });
  expect(filterObjectByKey(undefined, () => true)).toBeNull();
  expect(
    collectionToDict(
      [
        { id: 1, name: 'old' },
        { id: 1, name: 'new' },
      ],
      'id',
    ),
  ).toEqual({ 1: { id: 1, name: 'new' } });
});
