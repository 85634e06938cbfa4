import { LumacrestStyle } from '../theme/LumacrestStyle';

export const miniAppButtonStyles = new LumacrestStyle({
  tile: { alignItems: 'center', justifyContent: 'center', gap: 8 },
  square: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', borderRadius: 12 },
  fill: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  glyph: { color: 'white' },
  wait: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: 'rgba(255, 255, 255, 0.5)' },
  label: { color: '$textColor', fontFamily: '$mediumFont', fontSize: 12, textAlign: 'center' },
});
