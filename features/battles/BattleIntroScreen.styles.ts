import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { TEXT_ON_IMAGE } from '@/common/components/theme/texts';

const CENTRED = { ...TEXT_ON_IMAGE, textAlign: 'center' } as const;

export const battleIntroStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: '$accentColor' },
  shade: { flex: 1, paddingHorizontal: 24 },
  close: {
    alignSelf: 'flex-end',
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(42, 42, 42, 0.45)',
  },
  white: { color: 'white' },
  texts: { flex: 1, justifyContent: 'flex-end', gap: 10, paddingBottom: 28 },
  title: { ...CENTRED, fontFamily: '$boldFont', fontSize: 30, lineHeight: 36 },
  summary: { ...CENTRED, fontFamily: '$regularFont', fontSize: 17, lineHeight: 24 },
  note: { ...CENTRED, fontFamily: '$mediumFont', fontSize: 14, lineHeight: 20 },
  buttons: { gap: 12 },
  button: { alignSelf: 'stretch' },
  faces: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12, marginBottom: 4 },
  face: { width: 44, height: 44 },
  names: { ...CENTRED, flexShrink: 1, fontFamily: '$mediumFont', fontSize: 16, lineHeight: 22, textAlign: 'left' },
});
