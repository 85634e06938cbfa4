import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

const message = { minHeight: 40, padding: 10, justifyContent: 'center' } as const;

export const debuggerStyles = new LumacrestStyle({
  panel: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    maxHeight: '60%',
    borderBottomLeftRadius: 10,
    borderBottomRightRadius: 10,
    overflow: 'hidden',
    boxShadow: '$floatingShadow',
  },
  header: { flexDirection: 'row', alignItems: 'center', padding: 10, gap: 10 },
  title: { flex: 1, fontFamily: '$mediumFont', fontSize: 12, color: 'black' },
  rule: { borderTopWidth: 0.5, borderTopColor: 'lightgrey' },

  info: { ...message, backgroundColor: 'white' },
  warn: { ...message, backgroundColor: 'orange' },
  error: { ...message, backgroundColor: 'red' },
  infoText: { fontSize: 10, color: 'grey' },
  warnText: { fontSize: 10, color: 'white' },
  errorText: { fontSize: 12, color: 'white' },
});
