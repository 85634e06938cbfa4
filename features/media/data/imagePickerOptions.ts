/** How a picture is taken for one purpose, and how large it is kept: the pixels of its longer side, and a quality from 0 to 1. */
export type CaptureOptions = {
  maxSide?: number;
  quality?: number;
  /** Which of the phone's cameras opens first. */ side?: 'back' | 'front';
};

export const imagePickerOptions = {
  /** The signed-in user's own picture. */
  SELFIE: { maxSide: 512, quality: 0.7, side: 'front' },
  /** What is shown as wide as the screen: the picture of an event, or the one behind a user's own. */
  PICTURE: { maxSide: 1920, quality: 0.7 },
  CONVERSATION_PICTURE: { maxSide: 512, quality: 0.7 },
  ARTICLE_EDITOR: { maxSide: 1920, quality: 0.7 },
} as const satisfies Record<string, CaptureOptions>;
