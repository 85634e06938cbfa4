import { type Language, LANGUAGE_IDS, LANGUAGES, localize, type Text } from '../../localize.ts';
import { iso } from '../../time.ts';
import type { Person } from '../people.ts';
import type { Tag } from '../tags.ts';
import type { Readers } from './questionRights.ts';

export type DocumentType = 'lesson' | 'insight' | 'card' | 'question' | 'answer' | 'battle' | 'poll' | 'pdf' | 'note';

/** Templates without an entry have no type of page. */
const PAGE_TYPES: Readonly<Record<string, string>> = {
  SliderFullScreenTemplate: 'sliderFullScreen',
  ArticleTemplate: 'article',
  MadLibTemplate: 'madLib',
  DragAndDropTemplate: 'dragAndDrop',
  VideoQuizzTemplate: 'videoQuizz',
  SimpleQuizzTemplate: 'simpleQuizz',
  PeanutTemplate: 'peanut',
  FeedQuizzTemplate: 'feedQuizz',
  BattleTemplate: 'battleQuiz',
  PollTemplate: 'poll',
};
export const GAME_TEMPLATE = 'WebviewGameTemplate';

export type Page = { pageId: string; index: number; type?: string; template: string; data: unknown };

/** Something to read, learn, play or answer, in all its languages. */
export type Document = {
  docId: string;
  type: DocumentType;
  title: Text;
  shortBio: Text;
  summary: Text;
  picture: string;
  film: string;
  author?: Person;
  tags: readonly Tag[];
  /** Only for people of these countries; for everybody without any. */
  markets: readonly Tag[];
  /** When it was last changed, in milliseconds. It is not out before. */
  date: number;
  isDraft: boolean;
  pages: readonly Page[];
  /** What a note is about. */
  parentId?: string;
  /** A lesson's: what to remember, with its picture, and the keys of the lessons to go on with. */
  recap?: { text: Text; picture: string; next: readonly string[] };
  /** What is written in a file. */
  fileText?: readonly { heading: Text; lines: readonly Text[] }[];
  question?: Question;
  /** The one answer that a document of type `answer` is. */
  answer?: Answer;
};

export type Answer = {
  answerId: string;
  text: Text;
  author: Person;
  tags: readonly Tag[];
  date: number;
  /** For everybody without a value. */
  readers?: Readers;
};
export type Question = {
  questionId: string;
  title: Text;
  author: Person;
  tags: readonly Tag[];
  date: number;
  /** The oldest first. */
  answers: Answer[];
  /** The expert who was asked. */
  recipient?: Person;
  /** Experts who have passed it on or turned it down: it still stands in their conversations. */
  earlierExperts?: readonly Person[];
  /** The conversation in which that expert has been told of it. */
  conversationId?: string;
};

const NOTHING: Text = { en: '', fr: '' };
/** What a document has that says nothing yet. */
export const BLANK = {
  shortBio: NOTHING,
  summary: NOTHING,
  picture: '',
  film: '',
  tags: [],
  markets: [],
  isDraft: false,
  pages: [],
} as const;

/** Pages are numbered below their document, so that a page's id alone tells where it stands. */
export const toPages = (
  docId: string,
  pages: readonly { pageId?: string; template: string; data: unknown }[],
): Page[] =>
  pages.map(({ pageId, template, data }, index) => ({
    pageId: pageId ?? `${docId}${String(index + 1).padStart(2, '0')}`,
    index,
    type: PAGE_TYPES[template],
    template,
    data,
  }));

export type ShownPage = Omit<Page, 'data'> & { docId: string; lang: Language; langId: number; data: string };

/** A document in one language, with the names that answers of the server have. */
function translate(document: Document, lang: Language) {
  const { docId, type, picture, film, author, date, recap } = document;
  const langId = LANGUAGE_IDS[lang];
  const say = (text: Text) => localize(text, lang) as string;
  let pages: ShownPage[] | undefined;
  return {
    document,
    docId,
    type,
    lang,
    langId,
    author,
    title: say(document.title),
    shortBio: say(document.shortBio),
    summary: say(document.summary),
    updateDate: iso(date),
    picCard: picture,
    picThumb: picture,
    picCover: picture,
    videoCover: film,
    lessonRecap: recap ? say(recap.text) : '',
    picLessonRecap: recap?.picture ?? '',
    /** Written out when somebody reads them. */
    get pages() {
      return (pages ??= document.pages.map(({ data, template, ...page }) => {
        const words = localize(data, lang);
        return {
          ...page,
          docId,
          lang,
          langId,
          template,
          data: JSON.stringify(type === 'pdf' ? words : { template, data: words }),
        };
      }));
    },
  };
}
export type Version = ReturnType<typeof translate>;

const versions = new WeakMap<Document, Map<Language, Version>>();

/** Made when first asked for. */
export function versionOf(document: Document, language: Language): Version {
  const made = versions.get(document) ?? new Map<Language, Version>();
  versions.set(document, made);
  const version = made.get(language) ?? translate(document, language);
  made.set(language, version);
  return version;
}

/** For the back office, which sees what is still being translated. */
export const versionsOf = (document: Document, languages: readonly Language[] = LANGUAGES) =>
  languages.map((language) => versionOf(document, language));

/** After a change of the document. */
export const forgetVersions = (document: Document) => versions.delete(document);
