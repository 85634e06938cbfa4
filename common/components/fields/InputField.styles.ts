import { LumacrestStyle, type ThemeVariable } from '../theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '../theme/mutedTextColor';

type Colors = { label: ThemeVariable; border: ThemeVariable; fill: ThemeVariable };

const look = ({ label, border, fill }: Colors) =>
  new LumacrestStyle({
    container: { width: '100%' },
    containerMultiline: { alignSelf: 'stretch', paddingTop: 10 },
    label: {
      marginBottom: '1rem',
      color: label,
      fontFamily: '$formLabelFontFamily',
      fontSize: '$formLabelFontSize',
      textTransform: '$formLabelTextTransform',
    },
    box: {
      flexDirection: 'row',
      height: '$inputHeight',
      overflow: 'hidden',
      backgroundColor: fill,
      borderColor: border,
      borderRadius: '$inputRadius',
      borderWidth: '$inputBorderWidth',
    },
    boxMultiline: { height: 'auto', minHeight: '$inputHeight', maxHeight: 400 },
    input: {
      flex: 1,
      // By default, browsers do not shrink an input below a certain width.
      minWidth: 0,
      paddingHorizontal: '1.5rem',
      color: 'black',
      fontFamily: '$inputFontFamily',
      fontSize: '$inputFontSize',
      outlineStyle: 'solid',
      // Hides the browser's focus outline. The border already shows the focus.
      outlineWidth: 0,
    },
    inputMultiline: {
      position: 'absolute',
      top: 0,
      right: 0,
      bottom: 0,
      left: 0,
      paddingVertical: '1.5rem',
      textAlignVertical: 'top',
    },
    /** Styles an invisible copy of the input's text, which makes a multiline field as tall as its text plus 6 rem. */
    measure: { paddingTop: '1.5rem', paddingBottom: '4.5rem', opacity: 0 },
    /** The hint below the field. The negative margin moves it into the line that is reserved for the error message. */
    legend: {
      marginTop: '-1.8rem',
      lineHeight: '1.8rem',
      color: MUTED_TEXT_COLOR,
      fontFamily: '$regularFont',
      fontSize: '1.4rem',
    },
    toggle: { width: '5rem', alignItems: 'center', justifyContent: 'center' },
    toggleIcon: { color: label },
  });

export const inputFieldLooks = {
  enabled: look({ label: '$textColor', border: '$inputEnabledBorderColor', fill: '$inputEnabledBackgroundColor' }),
  focused: look({ label: '$textColor', border: '$inputFocusedIconColor', fill: '$inputFocusedBackgroundColor' }),
  disabled: look({
    label: '$formLabelDisabledColor',
    border: '$inputEnabledBorderColor',
    fill: '$inputDisabledBackgroundColor',
  }),
  error: look({ label: '$formLabelErrorColor', border: '$inputErrorBorderColor', fill: '$inputErrorBackgroundColor' }),
};
