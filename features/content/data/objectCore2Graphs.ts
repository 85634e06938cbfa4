import type { Document } from '@/src/services/graphql';
import type { Level, ObjectCoreItem } from './objectCore2';

/** The GraphQL query that loads a paged list of objects, such as events. */
export type ObjectCoreQuery = Document<Record<string, unknown>, { filters: Record<string, unknown> }>;

const graphs = new Map<string, ObjectCoreQuery>();
const keyOf = ([notion, level]: Level) => `${notion} ${level}`;

/** Registers a list's GraphQL query. Must be called before the list is first loaded. */
export const registerObjectCore = (level: Level, graph: unknown) =>
  void graphs.set(keyOf(level), graph as ObjectCoreQuery);

export function getGraph(level: Level): ObjectCoreQuery {
  const graph = graphs.get(keyOf(level));
  if (!graph) throw new Error(`no list query is registered for notion ${level[0]} and level ${level[1]}`);
  return graph;
}

export function itemsIn(data: Readonly<Record<string, unknown>>, [notion]: Level): readonly ObjectCoreItem[] {
  const found = data[notion] ?? (data.custom as Record<string, unknown> | undefined)?.[notion];
  return Array.isArray(found) ? (found as ObjectCoreItem[]) : [];
}
