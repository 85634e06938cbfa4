import type { StyleProp, ViewStyle } from 'react-native';

export type VideoThumbnailProps = {
  uri: string;
  style?: StyleProp<ViewStyle>;
  /** Reports the video's duration in seconds, or 0 if it is unknown. */
  onLoad?(duration: number): void;
};
