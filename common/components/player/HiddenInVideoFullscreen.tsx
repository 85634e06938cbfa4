import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import { useSelect } from '../connected';

/** Holds what lies over pages: it makes way for a film that fills the screen. */
export function HiddenInVideoFullscreen({ children }: { children: ReactNode }) {
  const isHidden = useSelect(mediaPlayer.selectors.isFullscreen);
  return (
    <View pointerEvents="box-none" style={[StyleSheet.absoluteFill, isHidden && { display: 'none' }]}>
      {children}
    </View>
  );
}
