import { LumacrestStyle } from '../theme/LumacrestStyle';

/** A shadow that keeps white text readable on the light end of the menu's gradient background. */
const readable = { textShadowColor: 'rgba(110, 0, 20, 0.55)', textShadowRadius: 6 } as const;

/** The maximum font scale in menus, whose width is fixed. */
export const MENU_MAX_FONT_SCALE = 1.6;

export const mainDrawerStyles = new LumacrestStyle({
  ground: { flex: 1 },
  fill: { flex: 1 },
  close: { alignSelf: 'flex-end', marginTop: 10, marginRight: 20, marginBottom: 30 },
  closeIcon: { ...readable, color: 'white' },
  entry: { minHeight: 56, justifyContent: 'center', paddingVertical: 10, paddingLeft: 45, paddingRight: 20 },
  label: { ...readable, fontFamily: '$regularFont', fontSize: 21, color: 'white' },
});

export const USER_MENU_WIDTH = 272;
export const MENU_ENTRY_MIN_HEIGHT = 48;

export const lateralMenuStyles = new LumacrestStyle({
  buttonPicture: { width: '2.4rem', height: '2.4rem', borderRadius: '1.2rem' },
  /** The dot on the avatar that indicates unread notifications. */
  news: {
    position: 'absolute',
    top: -3,
    right: -3,
    width: 11,
    height: 11,
    borderRadius: 6,
    borderWidth: 2,
    borderColor: 'white',
    backgroundColor: '$accentColor',
  },
  fill: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0 },
  backdrop: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  panel: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    width: USER_MENU_WIDTH,
    overflow: 'hidden',
    borderTopLeftRadius: 20,
    borderBottomLeftRadius: 20,
    backgroundColor: 'white',
  },
  header: {
    height: 80,
    paddingHorizontal: 24,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: 'rgb(240, 240, 240)',
  },
  picture: { width: 48, height: 48, borderRadius: 24, marginRight: 16 },
  text: { flex: 1, fontFamily: '$mediumFont', fontSize: 16, color: '$iconColor' },
  entries: { flex: 1, paddingHorizontal: 24 },
  /** On small phones the entries shrink to fit, so that none is hidden below the fold. */
  allEntries: { height: '100%' },
  entry: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 64,
    minHeight: MENU_ENTRY_MIN_HEIGHT,
    maxHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
  },
  icon: { marginRight: 16, color: '$iconColor' },
  footer: { height: 72, marginHorizontal: 24, flexDirection: 'row', alignItems: 'center' },
});
