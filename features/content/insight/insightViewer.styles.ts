import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

const shape = { borderRadius: 4, backgroundColor: 'rgb(238, 238, 238)' } as const;

export const insightViewerStyles = new LumacrestStyle({
  viewer: { flex: 1, backgroundColor: 'black' },
  paper: { flex: 1, backgroundColor: 'white' },
  close: { position: 'absolute', right: 0 },

  column: { width: '100%', maxWidth: 680, alignSelf: 'center', paddingHorizontal: 20, paddingTop: 26, gap: 14 },
  title: { fontFamily: '$titleFont', fontSize: 30, lineHeight: 35, letterSpacing: -0.4, color: '$accentColor' },
  titleShape: { ...shape, width: '70%', height: 28, marginBottom: 8 },
  line: { ...shape, height: 14 },
  lastLine: { ...shape, width: '45%', height: 14 },
});
