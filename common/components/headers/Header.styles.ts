import { LumacrestStyle } from '../theme/LumacrestStyle';

export const headerStyles = new LumacrestStyle({
  header: { width: '100%', backgroundColor: 'white', borderBottomWidth: 1, borderBottomColor: '$hairlineColor' },
  row: { height: 60, paddingHorizontal: 20, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  center: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 60, paddingHorizontal: 20, flexDirection: 'row', alignItems: 'center', gap: 12 },
  side: { flexGrow: 1, flexBasis: 0 },
  middle: { flexShrink: 1 },
  unseen: { opacity: 0 },
  back: { flexDirection: 'row', alignItems: 'center' },
  glyph: { color: '$iconColor' },
  backLabel: { marginLeft: 5, fontFamily: '$mediumFont', fontSize: 16, color: '$iconColor' },
  button: { marginRight: 10 },
  lastButton: { marginRight: 0 },
  search: {
    // All the room between the sides, and beside a button.
    width: 1000,
    maxWidth: '100%',
    flexShrink: 1,
    height: 40,
    borderRadius: 5,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: '$searchBarBackgroundColor',
  },
  searchText: {
    flex: 1,
    // Browsers give a field a width of its own, which a narrow phone does not have.
    minWidth: 0,
    // A little higher than the field it stands in, to be easy to hit.
    height: 44,
    marginVertical: -2,
    paddingVertical: 0,
    marginHorizontal: 8,
    fontFamily: '$regularFont',
    fontSize: 13,
    color: 'black',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  searchGlyph: { color: '#909090' },
});
