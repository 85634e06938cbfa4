/** Props that let Page Up and Page Down stop on a list item with several controls, such as a card. Web only. */
export const article = (_name: string) => ({});

export const setUpRowKeys = () => {};
