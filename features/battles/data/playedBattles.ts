/** Registers the query for the user's finished games with `objectCore2`, a generic slice for paginated lists. */
import type { FilterParams, Level, ObjectCoreItem } from '@/features/content/data/objectCore2';
import { registerObjectCore } from '@/features/content/data/objectCore2Graphs';
import type { ResultOf } from '@/src/services/graphql';
import { PLAYED_BATTLES } from './battles.graphql';

export type PlayedBattle = ObjectCoreItem & ResultOf<typeof PLAYED_BATTLES>['BattleInstance'][number];

export const PLAYED: Level = ['BattleInstance', 'battle history details'];
registerObjectCore(PLAYED, PLAYED_BATTLES);

export const NEWEST_FIRST: FilterParams = { sort: 'userUpdateDate', sortDirection: 'desc' };
