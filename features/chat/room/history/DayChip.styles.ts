import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';

export const dayChipStyles = new LumacrestStyle({
  place: { position: 'absolute', top: 12, left: 0, right: 0, alignItems: 'center' },
  /** Looks like the day separator between messages, with a shadow. */
  chip: {
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 12,
    fontFamily: '$mediumFont',
    fontSize: 12,
    color: MUTED_TEXT_COLOR,
    backgroundColor: 'white',
    boxShadow: '0px 1px 4px rgba(42, 42, 42, 0.25)',
  },
});
