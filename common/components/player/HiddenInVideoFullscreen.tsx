import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import { useSelect } from '@/src/state/storeHooks';

/** An overlay container that is hidden while a video is in full screen. */
export function HiddenInVideoFullscreen({ children }: { children: ReactNode }) {
  const isHidden = useSelect(mediaPlayer.selectors.isFullscreen);
  return (
    <View pointerEvents="box-none" style={[StyleSheet.absoluteFill, isHidden && { display: 'none' }]}>
      {children}
    </View>
  );
}
