import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

const text = { fontFamily: '$mediumFont', fontSize: 14 } as const;

export const bannerStyles = new LumacrestStyle({
  app: { flex: 1 },
  // Some banner colors are translucent; the white background keeps the content behind from showing through.
  place: { overflow: 'hidden', backgroundColor: 'white' },
  toast: {
    position: 'absolute',
    right: 10,
    left: 10,
    borderRadius: 10,
    backgroundColor: 'white',
    boxShadow: '$floatingShadow',
  },
  round: { borderRadius: 10 },
  strip: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20 },
  below: { position: 'absolute', top: 0, right: 0, left: 0 },
  words: { flex: 1, paddingVertical: 10 },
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
