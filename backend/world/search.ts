import { foldText } from '../../src/core/foldText.ts';
import type { People, Person, Profile } from './people.ts';
import { isExpert } from './rights.ts';

export type UserSearch = {
  search?: string | null;
  tagIds?: readonly string[] | null;
  clusterIds?: readonly string[] | null;
  tagMultipleIntersectIds?: readonly { tagIds: readonly string[] }[] | null;
  experts?: boolean | null;
  searchFields?: readonly string[] | null;
  sort?: 'firstName' | 'lastName' | null;
  orderBy?: 'firstName' | 'lastName' | null;
  sortDirection?: 'asc' | 'desc' | null;
};

const SEARCHED = ['firstName', 'lastName', 'city', 'pointOfSales'] as const;

/** Caches the lower-case, accent-free form of each searched text, because many users share a name. */
const foldedTexts = new Map<string, string>();
export function fold(text: string): string {
  let result = foldedTexts.get(text);
  if (result === undefined) foldedTexts.set(text, (result = foldText(text)));
  return result;
}

/** Each search term must be a prefix of a word in one of the fields: "mar lyon" finds Margaux in Lyon. */
function matchText({ search, searchFields }: UserSearch): (person: Person) => boolean {
  const words = fold(search ?? '')
    .split(/\s+/)
    .filter(Boolean);
  if (words.length === 0) return () => true;
  const fields: readonly (keyof Profile)[] = SEARCHED.filter(
    (field) => !searchFields?.length || searchFields.includes(field),
  );
  return ({ profile }) => {
    const text = fields.map((field) => ` ${fold(profile[field])}`).join('');
    return words.every((word) => text.includes(` ${word}`) || text.includes(`-${word}`));
  };
}

const hasOne = (wanted: readonly string[] | null | undefined) => (person: Person) =>
  !wanted?.length || wanted.some((tagId) => person.tags.has(tagId));

function hasCluster(clusterIds: UserSearch['clusterIds']) {
  const wanted = new Set(clusterIds);
  return ({ tags }: Person) => wanted.size === 0 || tags.values().some(({ cluster }) => wanted.has(cluster.clusterId));
}

const { compare } = new Intl.Collator('en');

/** Finds the users who match all filters, with name matches first. Users without a first name are excluded. */
export function searchPeople(people: People, wanted: UserSearch): Person[] {
  const tests = [
    matchText(wanted),
    hasOne(wanted.tagIds),
    hasCluster(wanted.clusterIds),
    ...(wanted.tagMultipleIntersectIds ?? []).map(({ tagIds }) => hasOne(tagIds)),
  ];
  if (wanted.experts) tests.push(isExpert);
  const found = people
    .all()
    .filter((person) => person.profile.firstName !== '' && tests.every((test) => test(person)))
    .toArray();
  const first = wanted.sort ?? wanted.orderBy ?? 'firstName';
  const second = first === 'firstName' ? 'lastName' : 'firstName';
  const direction = wanted.sortDirection === 'desc' ? -1 : 1;
  const hasName = matchText({ search: wanted.search, searchFields: ['firstName', 'lastName'] });
  const byName = ({ profile: one }: Person, { profile: other }: Person) =>
    direction * (compare(one[first], other[first]) || compare(one[second], other[second]));
  return [...found.filter(hasName).sort(byName), ...found.filter((person) => !hasName(person)).sort(byName)];
}
