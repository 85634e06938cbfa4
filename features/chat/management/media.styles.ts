import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';
import { GAP } from './mediaGrid';

export const mediaStyles = new LumacrestStyle({
  tile: { overflow: 'hidden', backgroundColor: '$groupsBackgroundColor' },
  fill: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  file: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 10 },
  glyph: { color: '$accentColor' },
  name: { ...texts.caption, color: '$textColor', textAlign: 'center' },
  video: {
    position: 'absolute',
    right: 6,
    bottom: 6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 8,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  videoGlyph: { color: 'white' },
  videoText: { ...texts.caption, color: 'white' },
  row: { flexDirection: 'row', gap: GAP, marginBottom: GAP },
});
