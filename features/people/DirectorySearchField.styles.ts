import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const directorySearchFieldStyles = new LumacrestStyle({
  field: { height: 44, borderRadius: 22, backgroundColor: 'white' },
  /** On the filter's glyph. */
  dot: {
    position: 'absolute',
    top: 18,
    right: 16,
    width: 10,
    height: 10,
    borderRadius: 5,
    borderWidth: 2,
    borderColor: '$pageBackground',
    backgroundColor: '$accentColor',
  },
});
