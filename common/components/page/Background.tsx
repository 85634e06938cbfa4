import { StyleSheet, View } from 'react-native';
import { ImageOpti } from '../pictures/ImageOpti';

export const BACKGROUND_TYPES = { COLOR: 'color', IMAGE: 'image' } as const;

type Props = {
  /** Content may bring another text, for which nothing is drawn. */
  type?: (typeof BACKGROUND_TYPES)[keyof typeof BACKGROUND_TYPES];
  /** A colour, or a picture: its address or one that travels with the app. */
  value?: string | number;
};

/** Fills its parent behind a screen's content. */
export function Background({ type = 'color', value = '' }: Props) {
  if (type === 'color')
    return <View style={[StyleSheet.absoluteFill, { backgroundColor: String(value) || '#FFFFFF' }]} />;
  if (type !== 'image') return null;
  return (
    <ImageOpti
      source={typeof value === 'number' ? value : { uri: value }}
      format="fullScreen"
      resizeMode="cover"
      style={StyleSheet.absoluteFill}
    />
  );
}
