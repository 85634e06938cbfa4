import { LumacrestStyle } from '../theme/LumacrestStyle';

export const tagSearchThumbStyles = new LumacrestStyle({
  tile: {
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingBottom: 15,
    borderRadius: 10,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: '$accentColor',
  },
  icon: { marginBottom: 15, color: '$secondaryColor', fontSize: '7rem', lineHeight: '7rem' },
});
