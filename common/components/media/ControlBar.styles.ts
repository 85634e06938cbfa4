import { LumacrestStyle } from '../theme/LumacrestStyle';

export const controlBarStyles = new LumacrestStyle({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    paddingHorizontal: 4,
    borderRadius: 10,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  button: { width: 40, height: 44, alignItems: 'center', justifyContent: 'center' },
  glyph: { color: 'white' },
  time: {
    minWidth: 70,
    marginRight: 4,
    textAlign: 'right',
    color: 'white',
    fontFamily: '$regularFont',
    fontSize: 12,
    fontVariant: ['tabular-nums'],
  },
  seek: { flex: 1, height: 44, minWidth: 40, marginHorizontal: 8, justifyContent: 'center' },
  line: { height: 4, borderRadius: 2, backgroundColor: 'rgba(255, 255, 255, 0.35)' },
  passed: { height: 4, borderRadius: 2, backgroundColor: 'white' },
  knob: {
    position: 'absolute',
    top: -5,
    width: 14,
    height: 14,
    marginLeft: -7,
    borderRadius: 7,
    backgroundColor: 'white',
  },
});
