import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

const fill = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const;

export const mediaStyles = new LumacrestStyle({
  fill,
  overlay: { ...fill, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(255, 255, 255, 0.2)' },
  square: { overflow: 'hidden', borderRadius: 8, backgroundColor: '$placeholderMainColor' },
  /** Rounding is off for an image that fills its whole message: `MessageBubble` already rounds its corners. */
  alone: { borderRadius: 0 },
  video: { backgroundColor: 'black' },

  gallery: { flexDirection: 'row', flexWrap: 'wrap' },
  more: { ...fill, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.45)' },
  moreText: { fontFamily: '$boldFont', fontSize: 28, color: 'white' },
  videoMark: {
    position: 'absolute',
    right: 6,
    bottom: 6,
    padding: 3,
    borderRadius: '$smallCorner',
    overflow: 'hidden',
    color: 'white',
    backgroundColor: '$dimmingColor',
  },

  file: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 40 },
  fileGlyph: { color: '$accentColor' },
  fileText: { flex: 1 },
  fileName: { flexDirection: 'row' },
  fileStem: { ...texts.name, flexShrink: 1, color: '$receivedMessageTextColor' },
  fileEnding: { ...texts.name, flexShrink: 0, color: '$receivedMessageTextColor' },
  fileSize: texts.caption,
  fileOpen: { width: 36, height: 40, alignItems: 'center', justifyContent: 'center' },
  fileOpenGlyph: { color: '$textColor' },
  own: { color: '$sentMessageTextColor' },

  tags: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', alignSelf: 'flex-start', gap: 10 },
  ownTags: { alignSelf: 'flex-end' },
  tag: {
    maxWidth: '100%',
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: '$smallCorner',
    overflow: 'hidden',
    fontFamily: '$regularFont',
    fontSize: 16,
    lineHeight: 22,
    color: '$textColor',
    backgroundColor: '$chatTagBackground',
  },
});
