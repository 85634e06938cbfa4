/*
 * Styles the select field: its label, its button and the text and icon inside. The `Disabled` and
 * `Refused` entries hold only what differs, so they must come after their base style in a style
 * array to take effect.
 */
import { LumacrestStyle } from './LumacrestStyle';

/**
 * Shared by `value` and `placeholder`, so that choosing something changes only the colour. `flex:
 * 1` pushes the icon or spinner to the far end.
 */
const text = { flex: 1, fontFamily: '$inputFontFamily', fontSize: '$inputFontSize', textTransform: 'none' } as const;

/** The theme makes `value` black. */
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
});
