/*
 * Builds the courses from content records and links their programs to lesson documents that the
 * library already holds. It then writes the courses' country limits back onto those shared
 * lessons, so the library must be filled first, and a second run on the same library would append
 * the countries again.
 */
import type { Text } from '../../localize.ts';
import type { People, Person } from '../people.ts';
import type { Tag } from '../tags.ts';
import { type DegreeRecord, idOf, readContent } from './content.ts';
import type { Document } from './document.ts';
import type { Library } from './library.ts';

export type Program = { programId: string; title: Text; lessons: readonly Document[] };
export type Degree = {
  degreeId: string;
  title: Text;
  summary: Text;
  picture: string;
  display: string;
  emptyPicture: string;
  tags: readonly Tag[];
  /** The countries that the course is limited to. If empty, all countries have the course. */
  markets: readonly Tag[];
  programs: readonly Program[];
};

export function makeDegrees(people: People, library: Library, url: string): Degree[] {
  const degrees = readContent<DegreeRecord>('world/degrees.json', url).map((record): Degree => ({
    degreeId: idOf(record.key),
    title: record.title,
    summary: record.summary,
    picture: record.picture,
    display: record.display,
    emptyPicture: record.defaultPicCover,
    tags: record.tags.map((title) => people.tags.named(title)),
    markets: (record.markets ?? []).map((title) => people.tags.named(title)),
    programs: record.programs.map(({ key, title, lessons }) => ({
      programId: idOf(key),
      title,
      lessons: lessons.map((lesson) => library.find(idOf(lesson))!),
    })),
  }));
  // These lessons are for all countries, because one of their courses is. The others get their courses' countries.
  const open = new Set(degrees.filter(({ markets }) => markets.length === 0).flatMap(lessonsOf));
  // A lesson in one course for France and another for Germany ends up with both countries. If a
  // third course with no limit also has it, the lesson is in `open` and gets neither.
  for (const degree of degrees)
    for (const lesson of lessonsOf(degree))
      if (!open.has(lesson)) lesson.markets = [...lesson.markets, ...degree.markets];
  return degrees;
}

/**
 * Keeps program order, and a lesson that is in two programs appears twice.
 */
export const lessonsOf = ({ programs }: Degree): Document[] => programs.flatMap(({ lessons }) => lessons);

/**
 * One shared country tag is enough.
 */
export const isFor = ({ tags }: Person, { markets }: Degree) =>
  markets.length === 0 || markets.some(({ tagId }) => tags.has(tagId));
