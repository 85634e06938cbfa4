import { LumacrestStyle } from '../theme/LumacrestStyle';

export const presenceDotStyles = new LumacrestStyle({
  ring: { width: '1.4rem', height: '1.4rem', padding: '0.2rem', borderRadius: '0.7rem', backgroundColor: 'white' },
  disc: { flex: 1, borderRadius: '0.5rem' },
  online: { backgroundColor: '#00da93' },
  away: { backgroundColor: '#FAA61A' },
  offline: { backgroundColor: '#e4e4e4' },
});
