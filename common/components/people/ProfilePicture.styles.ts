import { LumacrestStyle } from '../theme/LumacrestStyle';

export const profilePictureStyles = new LumacrestStyle({
  box: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  picture: { overflow: 'hidden', backgroundColor: '$placeholderMainColor' },
  ring: { position: 'absolute', borderWidth: 1.5, borderColor: '$pageBackground' },
  image: { width: '100%', height: '100%' },
  more: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.24)',
  },
  // The number of other group members, on top of an avatar. The shadow keeps the number readable on a light photo.
  count: {
    fontFamily: '$boldFont',
    fontSize: 13,
    color: 'white',
    textShadowColor: 'rgba(0, 0, 0, 0.7)',
    textShadowRadius: 4,
  },
  presence: { position: 'absolute', top: 0, right: 0 },
});
