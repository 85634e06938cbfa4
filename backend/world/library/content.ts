import fs from 'node:fs';
import path from 'node:path';
import type { Text } from '../../localize.ts';

/** Types of the JSON records in `content/`. `key` is unique across all files; records refer to each other by key. */
type Titled = { key: string; title: Text; picture: string; tags: readonly string[] };
export type PageRecord = { pageId?: string; template: string; data: Record<string, unknown> };
export type LessonRecord = Titled & {
  summary: Text;
  lessonRecap?: Text;
  picLessonRecap?: string;
  next?: readonly string[];
  pages: readonly PageRecord[];
};
export type InsightRecord = Titled & {
  summary: Text;
  author: Text;
  shortBio?: Text;
  film?: string;
  pages: readonly PageRecord[];
};
export type CardRecord = Titled & PageRecord & { author: Text };
export type QuestionRecord = Omit<Titled, 'picture'> & { answers: readonly { text: Text; tags: readonly string[] }[] };
export type GameRecord = Titled & {
  type: 'battle' | 'poll';
  summary: Text;
  questions: readonly { text: Text; picture?: string; answers: readonly Text[]; right?: number; why?: Text }[];
};
export type FileRecord = Titled & {
  folder: string;
  description: Text;
  pages: readonly { heading: Text; lines: readonly Text[] }[];
};
export type FolderRecord = { key: string; title?: Text; parent?: string; hidden?: boolean };
export type DegreeRecord = Titled & {
  summary: Text;
  display: string;
  defaultPicCover: string;
  /** The countries that the course is limited to, by English name. If empty, all countries have the course. */
  markets?: readonly string[];
  programs: readonly { key: string; title: Text; lessons: readonly string[] }[];
};
export type BadgeRecord = Titled & {
  description: Text;
  type: string;
  score: number;
  degree: string;
  lessons: readonly string[];
  ranges?: readonly { mention: Text; score: number; picture: string }[];
};
export type CommentRecord = { key: string; on: string; text: Text; replies: readonly { text: Text }[] };

const folder = path.join(import.meta.dirname, '..', '..', 'content');

const URL_PATHS: Readonly<Record<string, (name: string) => string>> = {
  picture: (name) => `/media/illustrations/${name}.svg`,
  portrait: (userId) => `/media/portraits/${userId}.svg`,
  film: (name) => `/media/films/${name}.mp4`,
  game: (name) => `/games/${name}`,
};

/** Reads the records of all files that match the glob. References such as "picture:shop-front" become URLs. */
export function readContent<Entry>(pattern: string, url: string): Entry[] {
  return fs
    .globSync(pattern, { cwd: folder })
    .toSorted()
    .flatMap((name) => {
      const text = fs.readFileSync(path.join(folder, name), 'utf8');
      return JSON.parse(
        text.replace(
          /\b(picture|portrait|film|game):([a-z\d][\w-]*)/g,
          (_, kind: string, file: string) => url + URL_PATHS[kind]!(file),
        ),
      ) as Entry[];
    });
}

/** Reads a demo image or video from `content/`. */
export function readMediaFile(name: string): Uint8Array<ArrayBuffer> | undefined {
  const file = path.join(folder, name);
  return file.startsWith(folder) && fs.existsSync(file) ? new Uint8Array(fs.readFileSync(file)) : undefined;
}

/** Hashes a text to a number, for ids that stay the same when demo content is added. */
export function hashOf(text: string): number {
  let mixed = 0x811c9dc5;
  for (let index = 0; index < text.length; index += 1) mixed = Math.imul(mixed ^ text.charCodeAt(index), 0x01000193);
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x2c1b3c6d);
  return (mixed ^ (mixed >>> 13)) >>> 0;
}

/** Derives a seven-digit id from a record's key. */
export const idOf = (key: string) => String(1_000_000 + (hashOf(key) % 9_000_000));
