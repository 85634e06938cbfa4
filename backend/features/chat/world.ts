/*
 * Builds the starting conversations from fixed formulas: each pair of demo accounts first, then
 * the groups, then one-to-one chats with generated colleagues. All three steps go through the
 * inner `start`, which numbers a conversation by how many exist already and derives its ids, age
 * and read states from that number. Their order therefore matters, because an extra conversation
 * renumbers those after it.
 */
import type { Backend } from '../../backend.ts';
import { seededRandom } from '../../world/colleagues.ts';
import { idOf } from '../../world/library/content.ts';
import type { Person } from '../../world/people.ts';
import { Conversation } from './conversation.ts';
import { workingTime, generateHistory } from './history.ts';
import { referenceTo } from './references.ts';

/** How many message ids are reserved for each demo conversation. */
const IDS_PER_CONVERSATION = 100_000;
/** The id of the first message that is sent after the start. It is higher than the ids of all demo messages. */
export const FIRST_NEW_ID = 100_000_000;

/**
 * Must not exceed `IDS_PER_CONVERSATION`, or the message ids would run into the range of the next
 * conversation.
 */
const LONG_HISTORY = 20_000;

type Group = {
  title: string;
  description: string;
  language: 'en' | 'fr';
  /**
   * Includes the first two demo accounts, so a size of 60 adds 58 others.
   */
  size: number;
  /**
   * The number of messages. Without it, the group at index 2 gets 30 + 2 * 23 = 76.
   */
  count?: number;
  /**
   * Applies to all members when set; otherwise each member's roll decides.
   */
  priority?: 0 | 1 | 2;
  /** The `key` (in `backend/content/`) of the document that this demo group conversation is about. */
  reference?: string;
};

const GROUPS: readonly Group[] = [
  { title: 'All of Lumacrest', description: 'News for everybody', language: 'en', size: 60, priority: 2 },
  {
    title: 'Opéra team',
    description: 'Who is in, who is late, who has cake',
    language: 'en',
    size: 9,
    count: LONG_HISTORY,
  },
  {
    title: 'Formation printemps',
    description: 'Questions et supports',
    language: 'fr',
    size: 14,
    reference: 'skin-care-skin-map',
  },
  { title: 'Window displays', description: 'Ideas that made people stop', language: 'en', size: 22 },
  { title: 'Les parfumeurs', description: '', language: 'fr', size: 7 },
  { title: 'Trainers', description: 'Plans, slides and rooms', language: 'en', size: 6 },
  {
    title: 'Soin et peaux sensibles',
    description: 'On s’entraide',
    language: 'fr',
    size: 31,
    reference: 'insight-dry-or-dehydrated',
  },
  { title: 'Shift swaps', description: 'One day for another', language: 'en', size: 18 },
  { title: '', description: '', language: 'en', size: 4 },
  { title: 'Soirée quiz', description: 'Le premier jeudi du mois', language: 'fr', size: 11 },
  { title: 'Make-up looks', description: 'Post yours!', language: 'en', size: 40 },
  {
    title: 'SPF for beginners',
    description: 'The lesson, and what we think of it',
    language: 'en',
    size: 12,
    reference: 'skin-care-how-much-sunscreen',
  },
];

/** The number of one-to-one conversations with generated colleagues, for each of the first four demo accounts. */
const CONTACTS = [62, 34, 8, 6];

/** Creates the demo conversations that exist when the back end starts. */
export function makeConversations({
  people,
  library,
  url,
}: Pick<Backend, 'people' | 'library' | 'url'>): Conversation[] {
  const conversations: Conversation[] = [];
  // Maps a number to an id from 101 to 5100, which must exist in `people`: 1046 gives id 1147.
  const colleague = (number: number) => people.find(String(101 + (number % 5000)))!;

  function start(members: readonly Person[], language: 'en' | 'fr', count: number, group?: Group) {
    const seed = conversations.length + 1;
    const conversationId = String(seed);
    const firstId = seed * IDS_PER_CONVERSATION;
    // Later conversations are older, with widening gaps: 7, 16 and 36 minutes for seeds 1, 2 and
    // 3.
    const minutesAgo = 7 + Math.floor((seed - 1) ** 1.7 * 9);
    const plot = { seed, conversationId, people: members, language, count, firstId, minutesAgo, url, library };
    const conversation = new Conversation(
      conversationId,
      group ? 'GROUP' : 'MONO',
      workingTime(minutesAgo + 400 * count),
      group,
      {
        reference: group?.reference ? referenceTo(library.find(idOf(group.reference))!) : undefined,
        // Passed as a function, so creating a conversation does not itself generate its messages.
        write: () => generateHistory(plot),
      },
    );
    for (const [index, person] of members.entries()) {
      const roll = seededRandom(seed, index, 40);
      const unread = roll < 7 ? Math.min(count, roll + 1) : roll === 7 ? Math.min(count, 60) : 0;
      // Points at the last message read. With seed 1, 40 messages and a roll of 2, 3 are unread
      // and the id is 100000 + 40 - 1 - 3 = 100036. A member who has read nothing gets no entry.
      const reads = unread < count ? [{ messageId: firstId + count - 1 - unread, date: workingTime(minutesAgo) }] : [];
      // With four demo accounts, the pairs and groups take seeds 1 to 18, so they and the first
      // two one-to-one chats are not archived.
      const isUsual = seed > GROUPS.length + 8;
      conversation.join(person, {
        reads,
        isMuted: roll === 9,
        isArchived: isUsual && roll >= 36,
        priority: group?.priority ?? (roll === 10 || roll === 11 ? 1 : 0),
      });
    }
    conversations.push(conversation);
  }

  const demo = people.demo.slice(0, CONTACTS.length);
  for (let one = 0; one < demo.length; one += 1)
    for (let other = one + 1; other < demo.length; other += 1)
      start([demo[one]!, demo[other]!], 'en', 40 + one * 50 + other * 9);
  for (const [index, group] of GROUPS.entries()) {
    // Every third group, from index 0, also takes in the third and fourth demo accounts.
    const others = Array.from({ length: group.size - 2 }, (_, place) =>
      place < 2 && index % 3 === 0 ? demo[place + 2]! : colleague(index * 211 + place * 17),
    );
    start([demo[0]!, demo[1]!, ...new Set(others)], group.language, group.count ?? 30 + index * 23, group);
  }
  // Accounts take turns, so each one's contacts spread over recent and old seeds until its own
  // number is used up.
  for (let round = 0; round < Math.max(...CONTACTS); round += 1) {
    for (const [index, person] of demo.entries()) {
      if (round >= CONTACTS[index]!) continue;
      const contact = colleague(index * 1009 + round * 37);
      start([person, contact], contact.profile.lang === 'fr' ? 'fr' : 'en', 1 + seededRandom(round, index, 45));
    }
  }
  return conversations;
}
