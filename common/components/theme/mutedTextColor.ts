/** The colour of secondary text. The theme's greys have too little contrast on its backgrounds. */
export const MUTED_TEXT_COLOR = 'rgb(110, 110, 110)';
