/**
 * Accessibility props for the title of a list item or card, so that screen readers can jump between items. A screen's
 * own title uses the `header` role instead.
 */
export const ENTRY_HEADING = { role: 'heading', 'aria-level': 2 } as const;
