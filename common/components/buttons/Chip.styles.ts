import { LumacrestStyle } from '../theme/LumacrestStyle';

export const chipStyles = new LumacrestStyle({
  row: { flexDirection: 'row', height: '3rem', overflow: 'hidden' },
  chip: {
    flexShrink: 1,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 10,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  label: { fontFamily: '$mediumFont', fontSize: 12, color: 'white' },
});
