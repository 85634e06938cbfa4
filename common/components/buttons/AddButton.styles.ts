import { LumacrestStyle } from '../theme/LumacrestStyle';

export const addButtonStyles = new LumacrestStyle({
  button: {
    position: 'absolute',
    right: '2.4rem',
    bottom: '2.4rem',
    width: '4.8rem',
    height: '4.8rem',
    borderRadius: '2.4rem',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '$accentColor',
    boxShadow: '$floatingShadow',
  },
  glyph: { color: 'white' },
});
