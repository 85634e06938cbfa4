import { LumacrestStyle } from '@/common/components/LumacrestStyle';

const text = { flex: 1, paddingVertical: 10, fontFamily: '$mediumFont', fontSize: 14 } as const;

export const bannerStyles = new LumacrestStyle({
  app: { flex: 1 },
  // Some looks are translucent: on white the text does not mix with what lies behind it.
  place: { overflow: 'hidden', backgroundColor: 'white' },
  strip: { position: 'absolute', top: 0, right: 0, left: 0, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20 },
  close: { marginLeft: 16, padding: 4 },

  normal: { backgroundColor: '$BannerColor' },
  alert: { backgroundColor: '$BannerAlertColor' },
  validate: { backgroundColor: '$BannerValidateColor' },
  error: { backgroundColor: '$BannerErrorColor' },
  info: { backgroundColor: '$BannerInfoColor' },
  normalText: { ...text, color: '$BannerTextColor' },
  alertText: { ...text, color: '$BannerAlertTextColor' },
  validateText: { ...text, color: '$BannerValidateTextColor' },
  errorText: { ...text, color: '$BannerErrorTextColor' },
  infoText: { ...text, color: '$BannerInfoTextColor' },
});
