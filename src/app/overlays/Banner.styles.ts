import { LumacrestStyle } from '@/common/components/LumacrestStyle';

/** The strip lies below the header: whoever is offline for long still finds the way back. */
export const HEADER_HEIGHT = 61;

const text = { flex: 1, paddingVertical: 12, fontFamily: '$mediumFont', fontSize: 14 } as const;

export const bannerStyles = new LumacrestStyle({
  // Some looks are translucent: on white the text does not mix with what lies behind it.
  place: { position: 'absolute', left: 0, right: 0, backgroundColor: 'white' },
  strip: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20 },
  close: { marginLeft: 16, padding: 4 },

  normal: { backgroundColor: '$BannerColor' },
  alert: { backgroundColor: '$BannerAlertColor' },
  validate: { backgroundColor: '$BannerValidateColor' },
  error: { backgroundColor: '$BannerErrorColor' },
  info: { backgroundColor: '$BannerInfoColor' },
  normalText: { ...text, color: '$BannerTextColor' },
  // The theme's white cannot be read on its yellow and its green.
  alertText: { ...text, color: 'black' },
  validateText: { ...text, color: 'black' },
  errorText: { ...text, color: '$BannerErrorTextColor' },
  infoText: { ...text, color: '$BannerInfoTextColor' },
});
