import { Tracker } from '@/src/services/telemetry/Tracker';

/** The category under which usage of the unpublished content is reported. */
export const UNPUBLISHED_CONTENT = 101;

export const reportFilters = () => Tracker.customCategory.click(UNPUBLISHED_CONTENT, 'filtersContents');
export const reportFilterPage = (docTypeName?: string) =>
  Tracker.customCategory.click(UNPUBLISHED_CONTENT, 'selected filter type', { docTypeName });
export const reportChoice = (filters: unknown) =>
  Tracker.customCategory.select(UNPUBLISHED_CONTENT, 'selected filters', { filters });
