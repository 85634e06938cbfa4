import { LumacrestStyle } from '../theme/LumacrestStyle';
import { texts } from '../theme/texts';

export const HEADER_HEIGHT = 60;

export const floatingHeaderStyles = new LumacrestStyle({
  // The header comes first in the tree, so that screen readers start with it. `zIndex` keeps it above the content.
  header: { position: 'absolute', top: 0, right: 0, left: 0, zIndex: 1 },
  ground: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  plain: { flex: 1, backgroundColor: 'white', borderBottomWidth: 1, borderBottomColor: '$hairlineColor' },
  shade: { flex: 1 },
  row: {
    height: HEADER_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: '$screenPadding',
  },
  center: { position: 'absolute', right: 0, left: 0, pointerEvents: 'none' },
  title: { ...texts.title, alignSelf: 'center', maxWidth: '100% - 180' },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 24 },
  light: { color: '$iconColor' },
  dark: { color: 'white' },
  action: {
    minHeight: '$PBMinHeight',
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: 'white',
    borderRadius: '$SBRadius',
  },
  lightAction: { borderColor: '$accentColor' },
  actionText: { fontFamily: '$mediumFont', fontSize: '$PBMinFontSize', color: 'white' },
  lightActionText: { color: '$accentColor' },
  hidden: { opacity: 0 },
  loader: { position: 'absolute', alignSelf: 'center' },
});
