import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

const heading = { fontFamily: '$titleFont', color: 'rgb(55, 55, 55)', marginHorizontal: 20 };

export const articleRendererStyles = new LumacrestStyle({
  column: { paddingVertical: 20 },
  image: { width: '100%', marginBottom: 20 },
  boxed: { marginHorizontal: 20 },
  title: { ...heading, fontSize: 30, marginBottom: 35 },
  subTitle: { ...heading, fontSize: 22, marginBottom: 25 },
  regular: {
    fontFamily: '$regularFont',
    fontSize: 18,
    lineHeight: 24,
    color: 'rgb(93, 93, 93)',
    marginHorizontal: 20,
    marginBottom: 20,
  },
});
