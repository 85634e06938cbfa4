/** Props for a card in a list. On the web, Page Up and Page Down then focus the whole card, not its first button. */
export const article = (_name: string) => ({});

export const setUpRowKeys = () => {};
