import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const invitesStyles = new LumacrestStyle({
  form: { gap: 4, padding: '$screenPadding', paddingBottom: 40 },
  heading: { gap: 4, marginBottom: 20 },
  title: texts.headline,
  description: texts.body,
  button: { alignSelf: 'center', marginTop: 12 },
  /** The button that clears the date. `marginBottom` leaves room for an error message below the input. */
  noDate: {
    position: 'absolute',
    right: 4,
    bottom: 8,
    marginBottom: '1.8rem',
    width: 44,
    height: '$inputHeight',
    alignItems: 'center',
    justifyContent: 'center',
  },
  noDateGlyph: { color: '$iconColor' },

  tabs: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: '$hairlineColor' },
  tab: { flex: 1, alignItems: 'center', paddingVertical: 14, borderBottomWidth: 2, borderBottomColor: 'transparent' },
  tabSelected: { borderBottomColor: '$accentColor' },
  tabLabel: texts.note,
  tabLabelSelected: { fontFamily: '$boldFont', color: '$accentColor' },

  share: { flexGrow: 1, padding: '$screenPadding', paddingBottom: 40 },
  codeBox: {
    alignItems: 'center',
    paddingVertical: 24,
    borderWidth: 1,
    borderColor: '$hairlineColor',
    borderRadius: '$cardCorner',
  },
  code: { fontFamily: '$boldFont', fontSize: 32, lineHeight: 40, letterSpacing: 4, color: '$accentColor' },
  note: { ...texts.note, minHeight: 20, marginVertical: 12, textAlign: 'center' },

  list: { paddingBottom: 120 },
  invite: { gap: 8, paddingVertical: 16, paddingHorizontal: '$screenPadding', backgroundColor: 'white' },
  inviteHead: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  inviteCode: {
    ...texts.name,
    fontFamily: '$boldFont',
    letterSpacing: 2,
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: '$hairlineColor',
    borderRadius: '$smallCorner',
  },
  inviteOver: { opacity: 0.5 },
  inviteDate: texts.note,
  inviteTags: texts.note,
  create: { position: 'absolute', bottom: 32, alignSelf: 'center' },
});
