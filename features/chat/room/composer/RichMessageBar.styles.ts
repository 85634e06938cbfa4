import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const richMessageBarStyles = new LumacrestStyle({
  card: {
    position: 'absolute',
    left: 12,
    right: 12,
    bottom: '100%',
    zIndex: 1,
    maxHeight: '21.7rem',
    marginBottom: 8,
    paddingVertical: 6,
    borderRadius: 10,
    backgroundColor: 'white',
    boxShadow: '0px 2px 12px rgba(42, 42, 42, 0.2)',
  },
  member: { minHeight: 44, justifyContent: 'center', paddingVertical: 6, paddingHorizontal: 16 },
  reply: { paddingTop: 8, paddingHorizontal: 16 },
});
