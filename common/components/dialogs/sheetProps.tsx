import type { BottomSheetBackgroundProps } from '@gorhom/bottom-sheet';
import { View } from 'react-native';

const Background = ({ style, pointerEvents }: BottomSheetBackgroundProps) => <View {...{ style, pointerEvents }} />;

/** Overrides defaults that make screen readers announce a bottom sheet as two sliders with English labels. */
export const SHEET_PROPS = {
  accessible: false,
  accessibilityRole: 'none',
  accessibilityLabel: '',
  backgroundComponent: Background,
} as const;
