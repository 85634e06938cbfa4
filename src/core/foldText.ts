/** Without accents and capitals, so that "etats" finds "États-Unis". */
export const foldText = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
