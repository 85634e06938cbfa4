import { GraphQLError } from 'graphql';
import type { Backend } from '../../backend.ts';
import { MAX_POINTS_PER_QUESTION } from '../../pages/duelGame/battleTemplate.ts';
import { HOUR } from '../../time.ts';
import { seededRandom } from '../../world/colleagues.ts';
import { hashOf } from '../../world/library/content.ts';
import type { Document } from '../../world/library/document.ts';
import type { Person } from '../../world/people.ts';
import type { Reference } from '../chat/conversation.ts';

export type Player = {
  person: Person;
  /** The player's score, as the app sent it. */
  battle: number;
  /** Details of the score, as JSON from the app. */
  params: string;
  points: number;
  /** The number of questions that the player has answered. */
  position: number;
  finished?: number;
  /** The player's votes in a poll: answer id by question id. */
  votes: Map<string, string>;
};
export type Game = {
  ocId: string;
  type: 'battleQuiz' | 'poll';
  document: Document;
  owner: Person;
  players: Map<string, Player>;
  /** The id of the chat conversation that the game belongs to, or an empty string if there is none. */
  conversationId: string;
  date: number;
};
export type Score = {
  score: number;
  bonus?: number | null;
  penalty?: number | null;
  position: number;
  isFinished: boolean;
};

/** Game ids start above the range of document ids, so that the two never collide. */
const FIRST_ID = 20_000_001;
const YOUR_TURN = { en: 'Your turn!', fr: 'À vous de jouer !' };
/** Demo data: the number of past games of each demo account, and the number of voters in each poll. */
const [DEMO_GAMES, DEMO_VOTERS] = [14, 9];

export const questionsOf = ({ pages }: Document) =>
  (pages[0]!.data as { questions: readonly { id: string; answers: readonly { id: string }[] }[] }).questions;
export const maxPointsOf = (document: Document) => MAX_POINTS_PER_QUESTION * questionsOf(document).length;

const newPlayer = (person: Person): Player => ({
  person,
  battle: 0,
  params: '',
  points: 0,
  position: 0,
  votes: new Map(),
});

/** Stores the games that users play. Each quiz can have many games; a poll has one game for all users. */
export class Games {
  private readonly games: Game[] = [];
  private readonly byId = new Map<string, Game>();
  private readonly backend: Pick<Backend, 'library' | 'people' | 'chats' | 'notifications'>;
  private readonly colleagues: readonly Person[];

  constructor(backend: Pick<Backend, 'library' | 'people' | 'chats' | 'notifications'>) {
    this.backend = backend;
    this.colleagues = [...backend.people.all()].filter(({ userId }) => Number(userId) > 100);
    backend.chats.references.kinds.BattleInstance = (person, ocId) => {
      const game = this.byId.get(ocId);
      return game && this.mayPlay(person, game) ? this.referenceTo(game) : undefined;
    };
    const documents = backend.library.all();
    const quizzes = documents.filter(({ type }) => type === 'battle');
    for (const [index, person] of backend.people.demo.entries()) this.seedPastGames(person, index, quizzes);
    for (const poll of documents.filter(({ type }) => type === 'poll')) this.vote(poll);
  }

  private referenceTo = ({ ocId, type, document }: Game): Reference => ({
    refId: ocId,
    notion: 'BattleInstance',
    type,
    title: document.title,
    status: 'ACTIVE',
    grants: [],
  });

  private add(document: Document, owner: Person, date: number): Game {
    const game: Game = {
      ocId: String(FIRST_ID + this.games.length),
      type: document.type === 'poll' ? 'poll' : 'battleQuiz',
      document,
      owner,
      players: new Map([[owner.userId, newPlayer(owner)]]),
      conversationId: '',
      date,
    };
    this.games.push(game);
    this.byId.set(game.ocId, game);
    this.backend.chats.comments.openRoom(game.ocId, date, (person) => this.mayPlay(person, game));
    return game;
  }

  /** Seeds finished games over the last weeks, so that the game history and the ranking are not empty. */
  private seedPastGames(person: Person, index: number, quizzes: readonly Document[]) {
    for (let turn = DEMO_GAMES; turn > 0; turn -= 1) {
      const document = quizzes[(turn * 7 + index * 3) % quizzes.length]!;
      const finished = Date.now() - turn * turn * 4 * HOUR;
      const game = this.add(document, person, finished - HOUR);
      const others = Array.from(
        { length: 1 + (turn % 3 === 0 ? 2 : 0) },
        (_, place) => this.colleagues[seededRandom(turn, index + place, this.colleagues.length)]!,
      );
      const count = questionsOf(document).length;
      for (const player of [person, ...others]) {
        const seed = hashOf(`${game.ocId} ${player.userId}`);
        const right = 1 + seededRandom(seed, 0, count);
        const [score, bonus] = [100 * right, 10 * seededRandom(seed, 1, 5 * right)];
        const points = score + bonus;
        const params = JSON.stringify({ score, bonus, penalty: 0, position: count, total: points });
        game.players.set(player.userId, {
          ...newPlayer(player),
          points,
          battle: points,
          params,
          position: count,
          finished,
        });
      }
    }
  }

  private vote(poll: Document) {
    const voters = Array.from(
      { length: DEMO_VOTERS },
      (_, place) => this.colleagues[seededRandom(hashOf(poll.docId), place, this.colleagues.length)]!,
    );
    const game = this.add(poll, voters[0]!, poll.date);
    for (const [place, person] of voters.entries()) {
      const score = questionsOf(poll).map(
        ({ answers }, index) => 1 + seededRandom(hashOf(poll.docId) + place, index, answers.length),
      );
      const votes = new Map(questionsOf(poll).map(({ id, answers }, index) => [id, answers[score[index]! - 1]!.id]));
      const params = JSON.stringify({ score, bonus: 0, penalty: 0, position: score.length, total: score });
      game.players.set(person.userId, {
        ...newPlayer(person),
        params,
        votes,
        position: score.length,
        finished: poll.date,
      });
    }
  }

  /** A poll is open to every user who can see its document; a quiz only to its players. */
  mayPlay = (person: Person, { type, document, players }: Game) =>
    players.has(person.userId) || (type === 'poll' && this.backend.library.maySee(person, document));

  /** The games that a user can play, in the order in which they were added. */
  of = (person: Person): Game[] => this.games.filter((game) => this.mayPlay(person, game));

  find(person: Person, ocId: string | null | undefined): Game {
    const game = this.byId.get(ocId ?? '');
    if (!game || !this.mayPlay(person, game)) throw new GraphQLError('You do not play in this game');
    return game;
  }

  playerIn(person: Person, game: Game): Player {
    const player = game.players.get(person.userId) ?? newPlayer(person);
    game.players.set(person.userId, player);
    return player;
  }

  create(owner: Person, docId: string): Game {
    const document = this.backend.library.findFor(owner, docId);
    if (!document || !['battle', 'poll'].includes(document.type)) throw new GraphQLError('This game does not exist');
    return this.add(document, owner, Date.now());
  }

  setPlayers(owner: Person, ocId: string | null | undefined, people: readonly Person[], isAdding: boolean): Game {
    const game = this.find(owner, ocId);
    if (game.owner !== owner) throw new GraphQLError('Only its owner chooses the players of a game');
    for (const person of people) {
      if (!isAdding && person !== owner) game.players.delete(person.userId);
      if (!isAdding || game.players.has(person.userId)) continue;
      game.players.set(person.userId, newPlayer(person));
      const object = { ocId: game.ocId, notion: 'BattleInstance', title: game.document.title };
      this.backend.notifications.notify(person, {
        type: 'newBattle',
        author: owner,
        about: { object },
        text: YOUR_TURN,
      });
    }
    return game;
  }

  /** Stores a player's score in a game, as the app sent it. */
  saveScore(person: Person, game: Game, battle: number, params: string) {
    Object.assign(this.playerIn(person, game), { battle, params });
  }

  /** Records points for the rankings. Rejects a score that is impossible after `position` answered questions. */
  recordPoints(person: Person, game: Game, { score, bonus, penalty, position, isFinished }: Score): Player {
    const player = this.playerIn(person, game);
    const points = score + (bonus ?? 0) - (penalty ?? 0);
    if (position > questionsOf(game.document).length || points > position * MAX_POINTS_PER_QUESTION)
      throw new GraphQLError('Nobody can have this score');
    return Object.assign(player, { points, position, finished: isFinished ? Date.now() : undefined });
  }

  /** A player's rank within one game, starting at 1. */
  rankOf = ({ players }: Game, { points }: Player) =>
    1 + [...players.values()].filter((other) => other.points > points).length;

  /** The quizzes that a user has finished, newest first. */
  finishedBy = (person: Person): Game[] =>
    this.games
      .filter(({ type, players }) => type === 'battleQuiz' && players.get(person.userId)?.finished)
      .sort((one, other) => other.players.get(person.userId)!.finished! - one.players.get(person.userId)!.finished!);

  /** Ranks users by their points in all finished quizzes. `tagIds` limits the ranking to certain users. */
  ranking(tagIds: readonly string[]): { user: Person; totalScore: number; rank: number }[] {
    const totals = new Map<Person, number>();
    for (const { type, players } of this.games)
      for (const { person, points, finished } of players.values())
        if (
          type === 'battleQuiz' &&
          finished &&
          (tagIds.length === 0 || tagIds.some((tagId) => person.tags.has(tagId)))
        )
          totals.set(person, (totals.get(person) ?? 0) + points);
    return [...totals]
      .sort(([, one], [, other]) => other - one)
      .map(([user, totalScore], index) => ({ user, totalScore, rank: index + 1 }));
  }
}
