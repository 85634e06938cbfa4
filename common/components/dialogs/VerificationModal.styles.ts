import { LumacrestStyle } from '../theme/LumacrestStyle';
import { texts } from '../theme/texts';

export const verificationStyles = new LumacrestStyle({
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: '$screenPadding',
    backgroundColor: '$dimmingColor',
  },
  box: {
    width: '100%',
    maxWidth: 440,
    padding: 20,
    paddingTop: 8,
    borderRadius: 12,
    backgroundColor: 'white',
    boxShadow: '$floatingShadow',
  },
  close: {
    alignSelf: 'flex-end',
    width: 44,
    height: 44,
    marginRight: -12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  glyph: { color: '$textColor' },
  message: { ...texts.title, marginBottom: 28, textAlign: 'center' },
  emphasis: { color: '$accentColor' },
  // When the two buttons do not fit side by side, they are stacked, with the right button above the left one.
  buttons: { flexDirection: 'row', flexWrap: 'wrap-reverse', alignItems: 'center', justifyContent: 'center', gap: 12 },
});
