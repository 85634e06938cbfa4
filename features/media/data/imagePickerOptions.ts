/** Camera options for one use case. `maxSide` is the longer side in pixels; `quality` ranges from 0 to 1. */
export type CaptureOptions = {
  maxSide?: number;
  quality?: number;
  side?: 'back' | 'front';
};

export const imagePickerOptions = {
  /** For the signed-in user's profile image. */
  SELFIE: { maxSide: 512, quality: 0.7, side: 'front' },
  /** For full-width images, such as an event's cover or a profile's background. */
  PICTURE: { maxSide: 1920, quality: 0.7 },
  CONVERSATION_PICTURE: { maxSide: 512, quality: 0.7 },
  ARTICLE_EDITOR: { maxSide: 1920, quality: 0.7 },
} as const satisfies Record<string, CaptureOptions>;
