import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const outcomeDialogStyles = new LumacrestStyle({
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  panel: {
    width: '100%',
    maxWidth: 380,
    flexShrink: 1,
    borderRadius: 24,
    backgroundColor: 'white',
  },
  content: { alignItems: 'center', paddingHorizontal: 24, paddingBottom: 28 },
  close: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  closeGlyph: { color: '$secondaryColor' },
  animation: { width: 260, height: 260 },
  title: { fontFamily: '$boldFont', fontSize: 26, lineHeight: 32, textAlign: 'center', color: '$textColor' },
  text: {
    marginTop: 10,
    fontFamily: '$regularFont',
    fontSize: 17,
    lineHeight: 25,
    textAlign: 'center',
    color: '$textColor',
  },
  strong: { fontFamily: '$boldFont' },
  buttons: { marginTop: 24, gap: 12 },
});
