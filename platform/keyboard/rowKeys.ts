/** Empty on native. On the web, props that let Page Up and Page Down focus a card in a list. */
export const article = (_name: string) => ({});

export const setUpRowKeys = () => {};
