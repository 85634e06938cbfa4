import { StyleSheet, View } from 'react-native';
import { ImageOpti } from '../pictures/ImageOpti';

export const BACKGROUND_TYPES = { COLOR: 'color', IMAGE: 'image' } as const;

type Props = {
  /** The kind of background. Served content may contain an unknown type, for which nothing is rendered. */
  type?: (typeof BACKGROUND_TYPES)[keyof typeof BACKGROUND_TYPES];
  /** A colour, an image URL or a bundled image. */
  value?: string | number;
};

/** A colour or image background that fills its parent. */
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
