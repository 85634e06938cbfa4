/*
 * Gives the back office its lists of documents and cards, including drafts. A request for
 * documents filters the newest state of each one, cuts out a page and only then expands the
 * remaining documents into their language versions.
 */
import type { CreateFeature } from '../backend.ts';
import { type Language, LANGUAGES } from '../localize.ts';
import { pageOf } from '../paging.ts';
import { type Version, versionsOf } from '../world/library/document.ts';
import { type DocumentSearch, matches } from '../world/library/search.ts';
import { languageOf } from './people.ts';

/**
 * An empty list has the same effect as null for `langs`, `workflows` and `excludeTagIds`: no
 * restriction.
 */
type Wanted = Omit<DocumentSearch, 'tagIds' | 'datePublish'> & {
  langs?: Language[] | null;
  workflows?: string[] | null;
  excludeTagIds?: string[] | null;
  skip?: number;
  limit?: number | null;
};

/** Documents that users write for themselves or for each other. The back office does not list them. */
const PERSONAL_TYPES = new Set(['note', 'question', 'answer']);

/** Resolvers for unpublished documents. Only back-office users get here: the `admin` resolver rejects all others. */
export const drafts: CreateFeature = ({ library }) => {
  return {
    resolvers: {
      Admin: {
        documents(_root, { langs, workflows, excludeTagIds, ...wanted }: Wanted, { user }) {
          // Built once per request, before the loop, and then applied to each document.
          const isWanted = matches(wanted, languageOf(user));
          const found = library.newestStates().filter((document) => {
            if (PERSONAL_TYPES.has(document.type)) return false;
            const workflow = document.isDraft ? 'DRAFT' : 'PUBLISHED';
            return (
              (!workflows?.length || workflows.includes(workflow)) &&
              !document.tags.some(({ tagId }) => excludeTagIds?.includes(tagId)) &&
              isWanted(document)
            );
          });
          // Keeps the order of `LANGUAGES`, not that of the request. This choice limits the
          // versions shown, not which documents are found.
          const languages = LANGUAGES.filter((language) => !langs?.length || langs.includes(language));
          return pageOf(found, wanted).map((document) => ({
            docId: document.docId,
            versions: versionsOf(document, languages),
          }));
        },
        cards: (_root, { cardIds }: { cardIds?: number[] | null }) =>
          library
            .draftsOf('card', cardIds)
            .map((document) => ({ cardId: document.docId, versions: versionsOf(document) })),
      },
      Thumb: {
        cardId: ({ type, docId }: Version) => (type === 'card' ? docId : null),
        notion: () => 'Doc',
        // A document without pages gives an empty string, not null.
        template: ({ pages }: Version) => pages[0]?.template ?? '',
      },
    },
  };
};
