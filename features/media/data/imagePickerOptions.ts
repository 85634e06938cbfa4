/** Camera options for one use case. `maxSide` is the longer side in pixels; `quality` ranges from 0 to 1. */
export type CaptureOptions = {
  maxSide?: number;
  quality?: number;
  /** Whether the front or back camera opens first. */ side?: 'back' | 'front';
};

export const imagePickerOptions = {
  /** The signed-in user's profile image. */
  SELFIE: { maxSide: 512, quality: 0.7, side: 'front' },
  /** Full-width images: an event's cover or a profile's background. */
  PICTURE: { maxSide: 1920, quality: 0.7 },
  CONVERSATION_PICTURE: { maxSide: 512, quality: 0.7 },
  ARTICLE_EDITOR: { maxSide: 1920, quality: 0.7 },
} as const satisfies Record<string, CaptureOptions>;
