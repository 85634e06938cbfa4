import { LumacrestStyle, type StyleEntry, type ThemeVariable } from '../theme/LumacrestStyle';

export type ButtonLevel = 'primary' | 'secondary';
type Look = ButtonLevel | `${ButtonLevel}Disabled`;
type Size = {
  minHeight: ThemeVariable;
  fontSize: Record<ButtonLevel, ThemeVariable>;
  container: Record<Look, StyleEntry>;
};

const COLORS = {
  primary: { background: '$PBABackground', border: '$PBABorderColor', content: '$PBALabelColor' },
  primaryDisabled: { background: '$PBDBackground', border: '$PBDBorderColor', content: '$PBDLabelColor' },
  secondary: { background: '$SBABackground', border: '$SBABorderColor', content: '$SBALabelColor' },
  secondaryDisabled: { background: '$SBDBackground', border: '$SBDBorderColor', content: '$SBDLabelColor' },
} as const;

function look(name: Look, { minHeight, fontSize, container }: Size) {
  const { background, border, content } = COLORS[name];
  const isPrimary = name.startsWith('primary');
  return new LumacrestStyle({
    container: {
      alignItems: 'center',
      justifyContent: 'center',
      // Not a fixed height, so that a label that wraps makes the button taller.
      minHeight,
      maxWidth: '100%',
      paddingVertical: 4,
      backgroundColor: background,
      borderColor: border,
      borderRadius: isPrimary ? '$PBRadius' : '$SBRadius',
      borderWidth: isPrimary ? '$PBBorderWidth' : '$SBBorderWidth',
      ...container[name],
    },
    label: {
      flexShrink: 1,
      textAlign: 'center',
      includeFontPadding: false,
      color: content,
      fontSize: isPrimary ? fontSize.primary : fontSize.secondary,
      fontFamily: isPrimary ? '$PBFontFamily' : '$SBFontFamily',
      textTransform: isPrimary ? '$PBTextTransform' : '$SBTextTransform',
    },
    icon: { color: content },
    loader: { position: 'absolute' },
  });
}

/** Creates a button's style sheets: primary and secondary, each enabled and disabled. */
export const buttonLooks = (size: Size) => ({
  primary: look('primary', size),
  primaryDisabled: look('primaryDisabled', size),
  secondary: look('secondary', size),
  secondaryDisabled: look('secondaryDisabled', size),
});

export type ButtonLooks = ReturnType<typeof buttonLooks>;

export const iconLeft = new LumacrestStyle({
  itemContainer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', maxWidth: '100%' },
  icon: { marginRight: 10 },
});

export const iconRight = new LumacrestStyle({
  itemContainer: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'center', maxWidth: '100%' },
  icon: { marginLeft: 10 },
});
