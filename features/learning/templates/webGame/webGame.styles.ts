import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { TEXT_ON_IMAGE } from '@/common/components/theme/texts';

export const webGameStyles = new LumacrestStyle({
  cover: { flex: 1, justifyContent: 'flex-end', padding: 24, paddingBottom: 60 },
  close: {
    position: 'absolute',
    left: 12,
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: 'rgba(42, 42, 42, 0.7)',
  },
  closeGlyph: { color: 'white' },
  title: { ...TEXT_ON_IMAGE, fontFamily: '$boldFont', fontSize: 32, lineHeight: 39 },
});
