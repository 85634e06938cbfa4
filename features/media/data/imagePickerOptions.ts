/** How large a picture is kept that is taken for one purpose: the pixels of its longer side, and a quality from 0 to 1. */
export type CaptureOptions = { maxSide?: number; quality?: number };

export const imagePickerOptions = {
  /** The signed-in user's own picture, and the one behind it. */
  SELFIE: { maxSide: 512, quality: 0.7 },
  /** The picture of an event. */
  PICTURE: { maxSide: 1920, quality: 0.7 },
  CONVERSATION_PICTURE: { maxSide: 512, quality: 0.7 },
  ARTICLE_EDITOR: { maxSide: 1920, quality: 0.7 },
} as const satisfies Record<string, CaptureOptions>;
