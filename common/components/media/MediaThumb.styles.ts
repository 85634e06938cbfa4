import { LumacrestStyle } from '../theme/LumacrestStyle';

const fill = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const;

export const mediaThumbStyles = new LumacrestStyle({
  fill,
  tile: { width: 64, height: 64, borderRadius: 10, overflow: 'hidden', backgroundColor: '#333' },
  length: {
    position: 'absolute',
    right: 4,
    bottom: 4,
    paddingHorizontal: 4,
    borderRadius: '$smallCorner',
    overflow: 'hidden',
    fontFamily: '$mediumFont',
    fontSize: 11,
    lineHeight: 16,
    color: 'white',
    backgroundColor: '$dimmingColor',
  },
  selected: { ...fill, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.35)' },
  mark: { color: 'white' },
  cross: {
    position: 'absolute',
    top: 4,
    right: 4,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
});
