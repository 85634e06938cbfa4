/*
 * Connects the GraphQL schema for quizzes and polls to one `Games` object, which holds the games
 * and their players in memory. Nested resolvers pass a small source along: `BattleInstance`
 * mutations carry an `ocId` that is looked up again for the current user, while results carry a
 * game together with one of its players. Scores arrive on two signed paths.
 * `playedGameInstanceSecured` records points that count for ranks and history, whereas `battle`
 * stores the score and its details as the app sent them.
 */
import { GraphQLError } from 'graphql';
import type { Context, CreateFeature } from '../../backend.ts';
import { type Paging, pageOf } from '../../paging.ts';
import { iso } from '../../time.ts';
import { type Document, type ShownPage, type Version, versionOf, versionsOf } from '../../world/library/document.ts';
import { type DocumentSearch, matches } from '../../world/library/search.ts';
import type { Person } from '../../world/people.ts';
import { languageOf } from '../people.ts';
import { type Game, Games, maxPointsOf, type Player, questionsOf, type Score } from './games.ts';
import { checkSignature } from './signature.ts';

type Filter = Paging &
  Pick<DocumentSearch, 'search' | 'tagMultipleIntersectIds'> & {
    excludeTagIds?: string[] | null;
    ownerIds?: string[] | null;
    userIds?: string[] | null;
    sort?: string | null;
    sortDirection?: string | null;
  };
/**
 * Pairs a game with one of its players, because points and finish time belong to the player and
 * the rest to the game.
 */
type Played = { game: Game; player: Player };
/** The resolver context plus the HTTP request. The request's ID token is part of a score's signature. */
type Call = Context & { request: Request };

const MAX_OPPONENTS = 5;

/** Resolvers for battles (quizzes against colleagues) and polls. */
export const battles: CreateFeature = (backend) => {
  const { chats, library, people, settings } = backend;
  // Constructing it also seeds the demo games and registers the `BattleInstance` reference kind
  // with the chats. The resolvers below share this one instance.
  const games = new Games(backend);
  const show = (documents: readonly Document[], user: Person) =>
    documents.map((document) => versionOf(document, languageOf(user)));

  const list = (
    type: 'battle' | 'poll',
    ids: string[] | null | undefined,
    wanted: Paging & { search?: string },
    user: Person,
  ) => {
    // Given ids keep their order, skip documents that this user cannot find, and are not paged. An
    // empty list therefore gives no results, while null or a missing list starts a search.
    const found = ids
      ? ids.flatMap((id) => library.findFor(user, id) ?? [])
      : pageOf(library.search(user, { ...wanted, types: [type] }, languageOf(user)), wanted);
    return show(
      found.filter((document) => document.type === type),
      user,
    );
  };
  const drafts = (type: 'battle' | 'poll', ids?: number[] | null) =>
    library.draftsOf(type, ids).map((document) => ({ versions: versionsOf(document) }));

  /** Verifies the HMAC that the app sends with a game score. The signed text includes this request's ID token. */
  const check = (values: Record<string, unknown>, hash: string, { user, request }: Call) =>
    checkSignature(
      values,
      hash,
      request.headers.get('authorization')?.split(' ')[1] ?? '',
      settings.hashSecret + user.userId,
    );

  // Builds a test for one game that combines the filters with "and". Within `ownerIds` and
  // `userIds` one match is enough, and an empty or missing list sets no limit; one excluded tag
  // rules a game out. `userIds` matches players, so two ids select games with either of them.
  function filterGames(user: Person, filters: Filter) {
    const isWanted = matches(
      { search: filters.search, tagMultipleIntersectIds: filters.tagMultipleIntersectIds },
      languageOf(user),
    );
    return ({ document, owner, players }: Game) =>
      isWanted(document) &&
      !document.tags.some(({ tagId }) => filters.excludeTagIds?.includes(tagId)) &&
      (!filters.ownerIds?.length || filters.ownerIds.includes(owner.userId)) &&
      (!filters.userIds?.length || filters.userIds.some((userId) => players.has(userId)));
  }

  return {
    resolvers: {
      Query: {
        battles: (
          _root,
          { battleIds, ...wanted }: Paging & { battleIds?: string[] | null; search?: string },
          { user },
        ) => list('battle', battleIds, wanted, user),
        polls: (_root, { pollIds, ...wanted }: Paging & { pollIds?: string[] | null; search?: string }, { user }) =>
          list('poll', pollIds, wanted, user),
        BattleInstance(
          _root,
          args: {
            ocIds?: string[] | null;
            docIds?: string[] | null;
            filters?: Filter | null;
            battleInstancePlayed?: boolean;
          },
          { user },
        ) {
          const { ocIds, docIds, filters, battleInstancePlayed } = args;
          // `finishedBy` is newest first and `of` follows the order of adding, so the former is
          // reversed to make both run from old to new. `desc` below can then treat them alike.
          const found = (battleInstancePlayed ? games.finishedBy(user).toReversed() : games.of(user)).filter(
            ({ ocId, document }) => (!ocIds || ocIds.includes(ocId)) && (!docIds || docIds.includes(document.docId)),
          );
          // Without filters the whole list is returned, unpaged.
          if (!filters) return found;
          const wanted = found.filter(filterGames(user, filters));
          // The order is turned before paging; otherwise the first page of `desc` would hold the
          // oldest games.
          return pageOf(filters.sortDirection === 'desc' ? wanted.toReversed() : wanted, filters);
        },
      },

      Admin: {
        battles: (_root, { battleIds }: { battleIds?: number[] | null }) => drafts('battle', battleIds),
        polls: (_root, { pollIds }: { pollIds?: number[] | null }) => drafts('poll', pollIds),
      },

      Battle: { battleId: ({ docId }: Version) => docId },
      Poll: { pollId: ({ docId }: Version) => docId },
      Page: {
        order: ({ index }: ShownPage) => index,
        battleConfig({ docId, type }: ShownPage) {
          if (type !== 'battleQuiz' && type !== 'poll') return null;
          const questionmax = questionsOf(library.find(docId)!).length;
          return JSON.stringify({ type, playerMode: ['single', 'multi'], userMax: MAX_OPPONENTS, questionmax });
        },
      },

      BattleInstanceObject: {
        notion: () => 'BattleInstance',
        status: () => 'ACTIVE',
        // The `description` field carries the id of the linked conversation, which the
        // `description` mutation below sets.
        description: ({ conversationId }: Game) => conversationId,
        creationDate: ({ date }: Game) => iso(date),
        users: ({ players }: Game) => [...players.values()].map(({ person }) => person),
        conversations: ({ conversationId }: Game, _args, { user }) =>
          chats.of(user).filter((conversation) => conversation.conversationId === conversationId),
        // A game's id is also the id of its comment room, which `Games` opens when it adds the
        // game.
        comments: ({ ocId }: Game, _args, { user }) => chats.enter(user, ocId).conversation,
        documents: ({ document }: Game, _args, { user }) => show([document], user),
        // Reading does not turn a viewer into a player: a poll visitor without a vote gets an
        // empty score instead of a new entry.
        me: ({ players }: Game, _args, { user }) => players.get(user.userId) ?? { battle: 0, params: '' },
        allWithUsers: ({ players }: Game) => [...players.values()],
        playedGameInstance(game: Game, _args, { user }): Played | undefined {
          const player = game.players.get(user.userId);
          return player?.finished ? { game, player } : undefined;
        },
      },
      BattleScore: { battleParams: ({ params }: Player) => params },
      BattlePlayer: { user: ({ person }: Player) => person, battleParams: ({ params }: Player) => params },
      PlayedGameInstance: {
        userId: ({ player }: Played) => player.person.userId,
        // Equal points share a rank: 300, 200 and 200 give ranks 1, 2 and 2.
        rank: ({ game, player }: Played) => games.rankOf(game, player),
        totalScore: ({ player }: Played) => player.points,
        instance: (played: Played) => played,
      },
      PlayedInstance: {
        ocId: ({ game }: Played) => game.ocId,
        opponentsNumber: ({ game }: Played) => game.players.size,
        playDate: ({ player }: Played) => iso(player.finished!),
        template: ({ game }: Played) => game.document,
      },
      PlayedTemplate: {
        coverPicURL: ({ picture }: Document) => picture,
        maxScore: maxPointsOf,
        title: (document: Document, _args, { user }) => versionOf(document, languageOf(user)).title,
      },

      Mutation: {
        BattleInstance: (_root, { ocId }: { ocId?: string | null }) => ({ ocId }),
        // `values` holds every argument but `hash`, and all of them go into the signature check.
        // Adding an argument here changes what the signature is checked against.
        playedGameInstanceSecured(
          _root,
          { hash, ...values }: Score & { hash: string; userId: string; coreObjectId: string },
          context,
        ) {
          check(values, hash, context as Call);
          if (values.userId !== context.user.userId) throw new GraphQLError('This is somebody else’s score');
          const game = games.find(context.user, values.coreObjectId);
          // `recordPoints` counts score plus bonus minus penalty, so 200, 30 and 10 give 220, and
          // throws if the answered questions cannot yield that many.
          return { game, player: games.recordPoints(context.user, game, values) };
        },
        playedPollInstance(
          _root,
          wanted: { userId: string; coreObjectId: string; questionId: string; choiceId: string },
          { user },
        ) {
          if (wanted.userId !== user.userId) throw new GraphQLError('This is somebody else’s answer');
          const game = games.find(user, wanted.coreObjectId);
          const question = questionsOf(game.document).find(({ id }) => id === wanted.questionId);
          if (!question?.answers.some(({ id }) => id === wanted.choiceId))
            throw new GraphQLError('This poll has no such answer');
          // `playerIn` adds a first-time voter to the poll's players. A second vote on the same
          // question replaces the first, since the map is keyed by question id.
          games.playerIn(user, game).votes.set(wanted.questionId, wanted.choiceId);
          return { id: `${game.ocId} ${wanted.questionId}` };
        },
      },
      BattleInstanceMutation: {
        create: (_root, { docIds }: { docIds?: string[] | null }, { user }) => games.create(user, docIds?.[0] ?? ''),
        // Unknown user ids are dropped, and a `sens` other than `remove` adds. `setPlayers`
        // refuses callers who do not own the game and never removes the owner.
        users: ({ ocId }: { ocId?: string }, { userIds, sens }: { userIds: string[]; sens: string }, { user }) =>
          games.setPlayers(
            user,
            ocId,
            userIds.flatMap((userId) => people.find(userId) ?? []),
            sens !== 'remove',
          ),
        set: (source: object) => source,
      },
      BattleInstanceSetMutation: {
        description({ ocId }: { ocId?: string }, { data }: { data?: string | null }, { user }) {
          const game = games.find(user, ocId);
          // Entering comes before the assignment, so a failure here leaves the game's earlier link
          // in place. Null clears the link.
          if (data) chats.enter(user, data);
          game.conversationId = data ?? '';
          return game;
        },
      },
      MeNotifyMutation: {
        objectCoreSecured: (_me: Person, { ocId }: { ocId: string }, { user }) => games.find(user, ocId),
      },
      ObjectCoreSecuredMutation: {
        battle(
          game: Game,
          { battle, params, hash }: { battle: number; params?: string | null; hash: string },
          context,
        ) {
          // A null `params` is checked as undefined but stored as an empty string. `saveScore`
          // leaves points and finish time alone, so rankings do not move.
          check({ params: params ?? undefined, battle }, hash, context as Call);
          games.saveScore(context.user, game, battle, params ?? '');
          return true;
        },
      },
      ConversationMutation: {
        postSummary(
          _root,
          {
            conversationId,
            message,
          }: { conversationId?: string | null; message?: { refId: string; notion: string } | null },
          { user },
        ) {
          if (!message) throw new GraphQLError('There is nothing to post');
          const reference = chats.references.find(user, message);
          return chats.post(user, conversationId ?? '', {
            type: 'SUMMARY',
            data: { isLocalized: true, text: 'battle_user_has_played' },
            reference,
          });
        },
      },

      Me: { gameStats: (me: Person) => me },
      GameStats: {
        userGlobalRank(me: Person, { userTagIds, rankRange }: { userTagIds: number[]; rankRange: number }) {
          const ranking = games.ranking(userTagIds.map(String));
          const own = ranking.findIndex(({ user }) => user === me);
          // A ranked user sees up to `rankRange` places on each side: with a range of 2, index 6
          // shows indexes 4 to 8, and index 0 shows 0 to 2. A user missing from the ranking has
          // index -1 and sees the first five instead. Ranks were assigned before this filter, so
          // they stay global.
          const isNear = (place: number) => (own < 0 ? place < 2 * rankRange + 1 : Math.abs(place - own) <= rankRange);
          return { gameUserGlobalRanking: ranking.filter((_, place) => isNear(place)) };
        },
        instanceHistory(
          me: Person,
          {
            limit,
            documentTagIds,
            opponentIds,
          }: { limit: number; documentTagIds?: number[] | null; opponentIds?: number[] | null },
        ) {
          const isWanted = filterGames(me, {
            tagMultipleIntersectIds: [{ tagIds: (documentTagIds ?? []).map(String) }],
            userIds: (opponentIds ?? []).map(String),
          });
          // The limit applies after filtering, so it counts matching games, starting with the
          // newest. `finishedBy` guarantees that the player entry exists.
          return games
            .finishedBy(me)
            .filter(isWanted)
            .slice(0, limit)
            .map((game) => ({ game, player: game.players.get(me.userId)! }));
        },
      },
    },
  };
};
