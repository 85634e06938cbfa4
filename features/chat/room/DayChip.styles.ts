import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const dayChipStyles = new LumacrestStyle({
  place: { position: 'absolute', top: 12, left: 0, right: 0, alignItems: 'center' },
  // The day's colour is translucent: on white it stays readable over any message.
  chip: { alignSelf: 'center', borderRadius: 12, overflow: 'hidden', backgroundColor: 'white', boxShadow: '0px 1px 4px rgba(42, 42, 42, 0.2)' },
  text: {
    paddingVertical: 5,
    paddingHorizontal: 10,
    fontFamily: '$mediumFont',
    fontSize: '1.2rem',
    color: '$dateTextColor',
    backgroundColor: '$dateBackgroundColor',
  },
});
