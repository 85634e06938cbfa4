import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const sectionStyles = new LumacrestStyle({
  box: {
    padding: 16,
    marginHorizontal: 16,
    marginBottom: 16,
    borderRadius: 10,
    backgroundColor: 'rgba(255, 255, 255, 0.97)',
    boxShadow: '0px 2px 10px rgba(0, 0, 0, 0.1)',
  },
  free: { paddingHorizontal: 16, marginHorizontal: 16, marginBottom: 16 },
  unknown: { opacity: 0 },
  separator: { height: 1, marginVertical: 16, backgroundColor: 'rgb(238, 238, 238)' },
});
