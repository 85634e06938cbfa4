/** Props that let Page Up and Page Down focus a card in a list. Empty on native. */
export const article = (_name: string) => ({});

export const setUpRowKeys = () => {};
