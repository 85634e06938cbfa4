import { type Language, LANGUAGE_IDS, LANGUAGES, localize, type Text } from '../../localize.ts';
import { iso } from '../../time.ts';
import type { Person } from '../people.ts';
import type { Tag } from '../tags.ts';
import type { Readers } from './questionRights.ts';

export type DocumentType = 'lesson' | 'insight' | 'card' | 'question' | 'answer' | 'battle' | 'poll' | 'pdf' | 'note';

/** Maps the template that renders a page to the page's `type` in the API. Pages with other templates have no type. */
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

/** A piece of content, such as a lesson, card, question, game or file, with its texts in all languages. */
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
  /** The countries that the document is limited to. If empty, all countries have it. */
  markets: readonly Tag[];
  /** When the document was last changed or, if it is scheduled, when it will be published. In milliseconds. */
  date: number;
  isDraft: boolean;
  pages: readonly Page[];
  /** For a note: the id of the document that it refers to. */
  parentId?: string;
  /** For a lesson: the closing summary, its image, and the keys of the suggested next lessons. */
  recap?: { text: Text; picture: string; next: readonly string[] };
  /** For a library file: the text from which its PDF is generated. */
  fileText?: readonly { heading: Text; lines: readonly Text[] }[];
  question?: Question;
  /** Set only on documents of type `answer`. */
  answer?: Answer;
};

export type Answer = {
  answerId: string;
  text: Text;
  author: Person;
  tags: readonly Tag[];
  date: number;
  /** Who may read this answer to a user's question. If undefined, all users may. */
  readers?: Readers;
};
export type Question = {
  questionId: string;
  title: Text;
  author: Person;
  tags: readonly Tag[];
  date: number;
  /** The experts' answers to this question, oldest first. */
  answers: Answer[];
  /** The expert that the question is assigned to. */
  recipient?: Person;
  /** Experts who passed the question on or rejected it. They may still read it. */
  earlierExperts?: readonly Person[];
  /** The conversation in which the assigned expert received the question. */
  conversationId?: string;
};

const NOTHING: Text = { en: '', fr: '' };
/** Default values for a new document. */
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

/** A page's id defaults to the document's id plus the page number, so that it is unique across documents. */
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

/** Converts a document to one language, with the field names of the GraphQL schema. */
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
    /** Pages are localized and serialized lazily, on first access. */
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

/** Returns a document in one language. The result is cached. */
export function versionOf(document: Document, language: Language): Version {
  const made = versions.get(document) ?? new Map<Language, Version>();
  versions.set(document, made);
  const version = made.get(language) ?? translate(document, language);
  made.set(language, version);
  return version;
}

/** Returns a document in each language, for the back office. */
export const versionsOf = (document: Document, languages: readonly Language[] = LANGUAGES) =>
  languages.map((language) => versionOf(document, language));

/** Clears a document's cached translations. Call it after changing the document. */
export const clearVersionCache = (document: Document) => versions.delete(document);
