/*
 * Styles both the closed select field and the modal list it opens. The `Disabled` and `Refused`
 * entries hold only the colours that change and are laid over their base entries. Strings such as
 * `$inputHeight` and `100% - 40` are not React Native values, so components take the styles from
 * the sheet's `style` property.
 */
import { LumacrestStyle } from '../theme/LumacrestStyle';

/**
 * Shared by the value, the placeholder and the options, so that the font stays the same when a
 * choice replaces the placeholder. `as const` keeps `none` a literal type, which style types
 * require.
 */
const text = { flex: 1, fontFamily: '$inputFontFamily', fontSize: '$inputFontSize', textTransform: 'none' } as const;
/**
 * Spans the list's full width; `fadeTop` and `fadeBottom` add the edge it sticks to. The height
 * equals the bottom padding of `longList`, so the last option can be scrolled clear of the bottom
 * fade. Change both together.
 */
const fade = { position: 'absolute', left: 0, right: 0, height: 80 } as const;

/** `buildTheme` replaces the text colours of `value` and `textItem` with black when the app starts. */
export const comboBoxStyles = new LumacrestStyle({
  container: {},
  label: {
    marginBottom: '1rem',
    color: '$textColor',
    fontFamily: '$formLabelFontFamily',
    fontSize: '$formLabelFontSize',
    textTransform: '$formLabelTextTransform',
  },
  labelDisabled: { color: '$formLabelDisabledColor' },
  labelRefused: { color: '$formLabelErrorColor' },
  button: {
    width: '100%',
    height: '$inputHeight',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: '1.5rem',
    backgroundColor: '$inputEnabledBackgroundColor',
    borderColor: '$inputEnabledBorderColor',
    borderRadius: '$inputRadius',
    borderWidth: '$inputBorderWidth',
  },
  buttonDisabled: { backgroundColor: '$inputDisabledBackgroundColor' },
  buttonRefused: { borderColor: '$inputErrorBorderColor' },
  value: { ...text, color: '$inputFocusedValueColor' },
  placeholder: { ...text, color: '$inputEnabledPlaceholderColor' },
  icon: { color: '$formIconColor' },

  viewStyle: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.8)' },
  /** The bottom padding balances the close button above the option list, so that the list is centred. */
  frame: { width: '100% - 40', maxHeight: '100% - 60', paddingBottom: 30 },
  circle: {
    width: '3rem',
    height: '3rem',
    alignSelf: 'flex-end',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(42, 42, 42, 0.5)',
    borderRadius: '1.5rem',
  },
  closeIcon: { color: 'white' },
  listContainer: {
    flexShrink: 1,
    overflow: 'hidden',
    backgroundColor: '$inputEnabledBackgroundColor',
    borderColor: '$inputEnabledBackgroundColor',
    borderRadius: 5,
    borderWidth: '$inputBorderWidth',
  },
  longList: { paddingTop: 30, paddingBottom: 80 },
  item: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingVertical: '3rem',
    paddingHorizontal: '1.5rem',
    backgroundColor: '$inputEnabledBackgroundColor',
  },
  textItem: { ...text, textAlign: 'center', color: '$inputEnabledValueColor' },
  textCurrent: { fontFamily: '$boldFont' },
  fadeTop: { ...fade, top: 0 },
  fadeBottom: { ...fade, bottom: 0 },
});
