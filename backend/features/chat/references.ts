import { GraphQLError } from 'graphql';
import type { Backend } from '../../backend.ts';
import type { Document } from '../../world/library/document.ts';
import type { Person } from '../../world/people.ts';
import type { Reference } from './conversation.ts';

export const referenceTo = ({ docId, type, title }: Document): Reference => ({
  refId: docId,
  notion: 'Doc',
  type,
  title,
  status: 'published',
  grants: [],
});

type Find = (person: Person, refId: string) => Reference | undefined;

/** Finds the objects that messages link to. A feature adds its own type of object: `references.kinds.Event = …`. */
export class References {
  readonly kinds: Record<string, Find>;

  constructor(library: Backend['library']) {
    this.kinds = {
      Doc(person, refId) {
        const document = library.findFor(person, refId);
        return document && referenceTo(document);
      },
    };
  }

  /** Throws if the object does not exist or if the user may not see it. */
  find(person: Person, { refId, notion }: { refId: string; notion: string }): Reference {
    const found = this.kinds[notion]?.(person, refId);
    if (!found) throw new GraphQLError('This does not exist');
    return found;
  }
}
