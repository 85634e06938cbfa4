import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const pendingActionsStyles = new LumacrestStyle({
  button: {
    width: '4.4rem',
    height: '4.4rem',
    alignItems: 'center',
    justifyContent: 'center',
    borderTopRightRadius: '$smallCorner',
    borderBottomRightRadius: '$smallCorner',
    backgroundColor: 'white',
    boxShadow: '$floatingShadow',
  },
  place: { position: 'absolute', left: 0, bottom: '2rem' },
  glyph: { color: '$accentColor' },
  badge: {
    position: 'absolute',
    top: -10,
    right: -10,
    minWidth: 20,
    height: 20,
    paddingHorizontal: 5,
    borderRadius: 10,
    overflow: 'hidden',
    textAlign: 'center',
    fontFamily: '$mediumFont',
    fontSize: 13,
    lineHeight: 20,
    color: 'white',
    backgroundColor: '$accentColor',
  },

  backdrop: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: '$dimmingColor' },
  foot: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', paddingTop: '6rem', paddingRight: '2rem' },
  // The arrow from the popover to the button that opened it.
  pointer: {
    width: 14,
    height: 14,
    marginLeft: 6,
    marginRight: -7,
    marginBottom: 15,
    backgroundColor: 'white',
    transform: 'rotate(45deg)',
  },
  box: {
    flex: 1,
    maxHeight: '95%',
    minHeight: '5rem',
    borderRadius: '$smallCorner',
    overflow: 'hidden',
    backgroundColor: 'white',
  },
  rule: { height: 1, backgroundColor: '$hairlineColor' },
});
