import { LumacrestStyle } from '../theme/LumacrestStyle';

export const switchButtonStyles = new LumacrestStyle({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
  label: { flex: 1, color: '$textColor', fontFamily: '$regularFont', fontSize: 16 },
  labelDisabled: { color: '$disabledColor' },
  switch: { width: 40, height: 20, alignItems: 'center', justifyContent: 'center' },
  track: { position: 'absolute', width: 35, height: 11, borderRadius: 20, backgroundColor: '$disabledSwitchButton' },
  fill: { width: '100%', height: '100%', borderRadius: 20, backgroundColor: '$accentColor' },
  trackDisabled: { opacity: 0.5 },
  knob: {
    width: 20,
    height: 20,
    borderRadius: 10,
    backgroundColor: 'white',
    boxShadow: '0px 1px 4px rgba(0, 0, 0, 0.3)',
  },
});
