import { collectionToDict, without } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';
import type { DocumentPage, Insight } from './types';

export type InsightState = {
  /** The article (insight) that is open on screen. */
  insightsRef: Insight | null;
  /** The 20 most recently opened articles (insights) by id, cached so that they open instantly and offline. */
  recentInsights: Readonly<Record<string, Insight>>;
};

export const initialState: InsightState = { insightsRef: null, recentInsights: {} };

const NO_PAGES: readonly DocumentPage[] = [];

const MAX_RECENT_INSIGHTS = 20;

function keep(recent: InsightState['recentInsights'], opened: Insight): InsightState['recentInsights'] {
  const all = Object.values({ ...recent, [opened.insightId]: opened }).sort(
    (one, other) => (other.openedAt ?? 0) - (one.openedAt ?? 0),
  );
  return collectionToDict(all.slice(0, MAX_RECENT_INSIGHTS), 'insightId');
}

/** Creates the slice for published articles (insights) or for drafts. Drafts are not cached. */
export function createInsightSlice<Name extends 'insight' | 'insightDraft'>(name: Name) {
  const actions = {
    /** `lang` is for drafts only: the language version to load. */
    requestLoadInsight: action(`request load ${name}`, (insightId: string, lang?: string | null) => ({
      insightId,
      lang,
    })),
    loadInsightSuccess: action(`load ${name} success`, (insightsRef: Insight) => ({
      insightsRef: { ...insightsRef, openedAt: Date.now() },
    })),
    loadInsightFail: action(`load ${name} fail`),
    /** Removes an article (insight) from the cache because the back end no longer has it. */
    forgetInsight: action(`forget ${name}`, (insightId: string) => ({ insightId })),
    destroyInsight: action(`destroy ${name}`),
  };

  const reducer = createReducer(initialState, (on) => {
    on(actions.loadInsightSuccess, (state, { insightsRef }) => ({
      insightsRef,
      recentInsights: name === 'insight' ? keep(state.recentInsights, insightsRef) : state.recentInsights,
    }));
    on(actions.destroyInsight, (state) => ({ ...state, insightsRef: null }));
    on(actions.forgetInsight, (state, { insightId }) => ({
      insightsRef: null,
      recentInsights: without(state.recentInsights, insightId),
    }));
  });

  type Root = { readonly [Key in Name]: InsightState };
  const insight = (state: Root): Insight | null => state[name].insightsRef;

  const selectors = {
    insight,
    pages: (state: Root) => insight(state)?.pages ?? NO_PAGES,
    insightHasGrant: (state: Root, grant: string) =>
      insight(state)?.grants?.some((candidate) => candidate.name === grant && candidate.value === true) ?? false,
    documentLangId: (state: Root) => insight(state)?.langId,
    recentInsights: (state: Root) => state[name].recentInsights,
    /** Returns an article (insight) that is open or was recently opened. */
    insightById: (state: Root, insightId: string): Insight | undefined => {
      const open = insight(state);
      return open?.insightId === insightId ? open : state[name].recentInsights[insightId];
    },
  };

  return { actions, reducer, selectors };
}
