import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const headerTemplateStyles = new LumacrestStyle({
  header: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: '$hairlineColor',
  },
  back: { marginLeft: 8 },
  title: { maxWidth: '80%', fontFamily: '$boldFont', fontSize: 16, color: '$textColor', textTransform: 'uppercase' },
});
