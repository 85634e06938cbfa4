/** For the name of an entry among many, such as a card: screen readers go from one to the next. A page's own name is a `header`. */
export const ENTRY_HEADING = { role: 'heading', 'aria-level': 2 } as const;
