import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const directorySearchFieldStyles = new LumacrestStyle({
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: '$screenPadding', paddingRight: 8, paddingTop: 12, paddingBottom: 8 },
  field: { flex: 1, height: 44, marginRight: 12, paddingLeft: 14, borderRadius: 22, flexDirection: 'row', alignItems: 'center', backgroundColor: 'white' },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    marginLeft: 10,
    paddingVertical: 0,
    fontFamily: '$regularFont',
    fontSize: 16,
    color: '$textColor',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  glyph: { color: '$secondaryColor' },
  clear: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  filter: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  filterGlyph: { color: '$iconColor' },
  dot: {
    position: 'absolute',
    top: 9,
    right: 8,
    width: 10,
    height: 10,
    borderRadius: 5,
    borderWidth: 2,
    borderColor: '$pageBackground',
    backgroundColor: '$accentColor',
  },
});
