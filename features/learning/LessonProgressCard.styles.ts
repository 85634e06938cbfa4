import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { TEXT_ON_IMAGE } from '@/common/components/theme/texts';

export const lessonProgressCardStyles = new LumacrestStyle({
  card: { marginRight: 10, borderRadius: 14, overflow: 'hidden', backgroundColor: 'rgb(42, 42, 42)' },
  first: { marginLeft: 18 },
  shade: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    minHeight: '60%',
    justifyContent: 'flex-end',
    padding: 12,
    paddingTop: 40,
  },
  title: { ...TEXT_ON_IMAGE, fontFamily: '$mediumFont', fontSize: 16, lineHeight: 21 },
  pill: {
    position: 'absolute',
    top: 10,
    right: 10,
    maxWidth: '85%',
    borderRadius: 11,
    paddingVertical: 3,
    paddingHorizontal: 10,
  },
  status: { fontFamily: '$mediumFont', fontSize: 12, lineHeight: 16 },
});
