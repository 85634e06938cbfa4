import type { Document } from '@/src/services/graphql';
import type { Level, ObjectCoreItem } from './objectCore2';

/** The GraphQL query that loads a paged list of objects, such as events. */
export type ObjectCoreGraph = Document<Record<string, unknown>, { filters: Record<string, unknown> }>;

const graphs = new Map<string, ObjectCoreGraph>();
const keyOf = ([notion, level]: Level) => `${notion} ${level}`;

/** Registers the GraphQL query that loads one kind of list. Call this before a screen with such a list mounts. */
export const registerObjectCore = (level: Level, graph: unknown) =>
  void graphs.set(keyOf(level), graph as ObjectCoreGraph);

export function getGraph(level: Level): ObjectCoreGraph {
  const graph = graphs.get(keyOf(level));
  if (!graph) throw new Error(`no list query is registered for notion ${level[0]} and level ${level[1]}`);
  return graph;
}

export function itemsIn(data: Readonly<Record<string, unknown>>, [notion]: Level): readonly ObjectCoreItem[] {
  const found = data[notion] ?? (data.custom as Record<string, unknown> | undefined)?.[notion];
  return Array.isArray(found) ? (found as ObjectCoreItem[]) : [];
}
