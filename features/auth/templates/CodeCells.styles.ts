import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';

export const styles = new LumacrestStyle({
  field: { alignItems: 'center' },
  label: { marginBottom: 30, color: MUTED_TEXT_COLOR, fontFamily: '$regularFont', fontSize: 18 },
  code: { maxWidth: '100%' },
  // Covered by the cells. With an opacity of 0, screen readers on phones would skip it.
  input: { position: 'absolute', width: '100%', height: '100%', opacity: 0.02 },
  cells: { flexDirection: 'row', gap: 6 },
  cell: {
    flexShrink: 1,
    width: 50,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: '$inputRadius',
    borderColor: 'rgb(228, 228, 228)',
    backgroundColor: 'white',
  },
  character: {
    color: '$accentColor',
    fontFamily: '$mediumFont',
    fontSize: 30,
    lineHeight: 36,
    textTransform: 'uppercase',
  },
  cursor: { width: 2, height: 28, backgroundColor: '$accentColor' },
  error: { marginTop: 10, textAlign: 'center', color: '$accentColor', fontFamily: '$regularFont', fontSize: 16 },
});
