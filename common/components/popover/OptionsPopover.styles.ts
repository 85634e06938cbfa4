import { LumacrestStyle } from '../theme/LumacrestStyle';

const pointer = {
  width: 0,
  height: 0,
  borderLeftWidth: 12,
  borderRightWidth: 12,
  borderLeftColor: 'transparent',
  borderRightColor: 'transparent',
} as const;

export const optionsPopoverStyles = new LumacrestStyle({
  backdrop: { backgroundColor: '$dimmingColor' },
  element: { position: 'absolute' },
  strip: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  pointerUp: { ...pointer, borderBottomWidth: 12, borderBottomColor: 'white' },
  pointerDown: { ...pointer, borderTopWidth: 12, borderTopColor: 'white' },
  box: { maxWidth: '100% - 20', paddingVertical: 5, paddingHorizontal: 15, backgroundColor: 'white', borderRadius: 5 },
  option: { minHeight: 44, flexDirection: 'row', alignItems: 'center', marginHorizontal: -8, paddingHorizontal: 8 },
  icon: { color: '$textColor' },
  iconBeforeLabel: { width: 20, marginRight: 10, textAlign: 'center' },
  label: { flexShrink: 1, color: '$textColor', fontFamily: '$regularFont', fontSize: 18 },

  reactions: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    paddingTop: 10,
    paddingHorizontal: 10,
    backgroundColor: 'white',
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
  },
  reaction: { marginHorizontal: 20, borderWidth: 1, borderColor: 'transparent', borderRadius: 10, overflow: 'hidden' },
  reactionOfMine: { borderColor: 'rgb(225, 225, 225)' },
  emoji: { fontSize: 39 },
});
