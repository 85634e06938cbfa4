import { LumacrestStyle } from '../theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '../theme/mutedTextColor';

export const changeLogStyles = new LumacrestStyle({
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
    padding: '$screenPadding',
  },
  card: {
    width: '100%',
    maxHeight: '80%',
    backgroundColor: 'white',
    borderRadius: 12,
    boxShadow: '$floatingShadow',
    padding: '2.4rem',
  },
  close: {
    position: 'absolute',
    top: 4,
    right: 4,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { fontFamily: '$boldFont', fontSize: '2.4rem', color: '$accentColor', textAlign: 'center' },
  version: {
    fontFamily: '$regularFont',
    fontSize: '1.4rem',
    color: MUTED_TEXT_COLOR,
    textAlign: 'center',
    marginTop: 4,
    marginBottom: 24,
  },
});
