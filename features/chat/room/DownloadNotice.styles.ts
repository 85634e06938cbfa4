import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const downloadNoticeStyles = new LumacrestStyle({
  notice: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    paddingVertical: 10,
    paddingHorizontal: 20,
    fontFamily: '$mediumFont',
    fontSize: 14,
    textAlign: 'center',
    color: 'white',
    // Dark enough for white words.
    backgroundColor: '#1B7F37',
  },
  failed: { backgroundColor: '$errorColor' },
});
