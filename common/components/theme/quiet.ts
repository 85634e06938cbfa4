/** For secondary text: the greys of the theme are too pale to be read on its backgrounds. */
export const QUIET = 'rgb(110, 110, 110)';
