/*
 * Sends the drafts screen's filter events to the tracker, all under one category so that they can
 * be evaluated together.
 */
import { Tracker } from '@/src/services/telemetry/Tracker';

/** The analytics category of the drafts screen. */
export const UNPUBLISHED_CONTENT = 101;

export const reportFilters = () => Tracker.customCategory.click(UNPUBLISHED_CONTENT, 'filtersContents');
export const reportFilterPage = (docTypeName?: string) =>
  Tracker.customCategory.click(UNPUBLISHED_CONTENT, 'selected filter type', { docTypeName });
/**
 * Accepts any value because callers pass lists, single names or null for a cleared field.
 */
export const reportChoice = (filters: unknown) =>
  Tracker.customCategory.select(UNPUBLISHED_CONTENT, 'selected filters', { filters });
