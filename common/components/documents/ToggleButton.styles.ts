/*
 * Holds the base layout and black default colours of the icon buttons, plus overrides such as
 * `shadow`, `white` and `liked`, which work because components place them later in the style
 * array.
 */
import { LumacrestStyle } from '../theme/LumacrestStyle';

export const toggleButtonStyles = new LumacrestStyle({
  button: {
    minHeight: 25,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 10,
  },
  shadow: { borderRadius: 20, backgroundColor: 'rgba(55, 55, 55, 0.3)' },
  text: { marginLeft: 5, fontFamily: '$regularFont', fontSize: 13, color: 'black', fontVariant: ['tabular-nums'] },
  white: { color: 'white' },
  glyph: { color: 'black' },
  liked: { color: 'rgb(248, 4, 83)' },
  kept: { color: '#2A2A2A' },
});
