import type { CreateFeature } from '../backend.ts';
import { type Language, LANGUAGES } from '../localize.ts';
import { type Document, type Version, versionOf } from '../world/library/document.ts';
import { type DocumentSearch, matches } from '../world/library/search.ts';
import { pageOf } from './content/index.ts';
import { languageOf } from './people.ts';

type Wanted = Omit<DocumentSearch, 'tagIds' | 'datePublish'> & {
  langs?: Language[] | null;
  workflows?: string[] | null;
  excludeTagIds?: string[] | null;
  skip?: number;
  limit?: number | null;
};

/** What the back office may publish. `admin` itself lets nobody else in. */
export const drafts: CreateFeature = ({ library }) => {
  const versionsOf = (document: Document, langs?: Language[] | null) =>
    LANGUAGES.filter((language) => !langs?.length || langs.includes(language)).map((language) => versionOf(document, language));

  return {
    resolvers: {
      Admin: {
        documents(_root, { langs, workflows, excludeTagIds, ...wanted }: Wanted, { user }) {
          const isWanted = matches(wanted, languageOf(user));
          const found = library.newestStates().filter((document) => {
            const workflow = document.isDraft ? 'DRAFT' : 'PUBLISHED';
            return (
              (!workflows?.length || workflows.includes(workflow)) && !document.tags.some(({ tagId }) => excludeTagIds?.includes(tagId)) && isWanted(document)
            );
          });
          return pageOf(found, wanted).map((document) => ({ docId: document.docId, versions: versionsOf(document, langs) }));
        },
        cards: (_root, { cardIds }: { cardIds?: number[] | null }) =>
          library.draftsOf('card', cardIds).map((document) => ({ cardId: document.docId, versions: versionsOf(document) })),
      },
      Thumb: {
        cardId: ({ type, docId }: Version) => (type === 'card' ? docId : null),
        notion: () => 'Doc',
        template: ({ pages }: Version) => pages[0]?.template ?? '',
      },
    },
  };
};
