/** For the title of a list item or card, so that screen readers can jump from title to title. */
export const ENTRY_HEADING = { role: 'heading', 'aria-level': 2 } as const;
