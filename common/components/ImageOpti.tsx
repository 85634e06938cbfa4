import type { ImageErrorEventData, ImageLoadEventData } from 'expo-image';
import { type ReactNode, useState } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import * as auth from '@/features/auth/data/auth';
import { device } from '@/platform/device';
import { type ComputedUri, computeUri, type ImageFormat, type ImageResolution } from '@/src/services/imageAddress';
import { useSelect } from './connected';
import { Picture, type PictureProps } from './Picture';

type Source = { uri?: string | null } | number | null | undefined;

type Props = Omit<PictureProps, 'source' | 'style' | 'contentFit' | 'resizeMode'> & {
  /** The picture's address, or a picture that travels with the app. */
  source: Source;
  /** The size in which it is loaded. */
  format: ImageFormat;
  /** Follows the screen's sharpness without a value. */
  res?: ImageResolution;
  style?: StyleProp<ImageStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  resizeMode?: keyof typeof FITS;
};
type ImageOptiProps = Props & {
  containerStyle?: StyleProp<ViewStyle>;
  /** Shows nothing until the picture is there, in place of a blurred preview. */
  disableProgressive?: boolean;
};

const FITS = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'none', repeat: 'cover', none: 'none' } as const;

/** The record to draw. It moves on to its fallback once, after a failed load; a new address begins anew. */
function useRecord(source: Source, format: ImageFormat, res?: ImageResolution) {
  const authorization = useSelect(auth.selectors.authorization);
  const [failed, setFailed] = useState<string>();
  if (typeof source === 'number') return { record: source, handleError: () => {} };
  const record: ComputedUri = computeUri(source, format, res, authorization);
  return {
    record: record.fallback && record.uri === failed ? record.fallback : record,
    handleError: () => setFailed(record.uri),
  };
}

/** A picture of the back end, loaded in the size that the place needs. */
function OptimisedImage({ disableProgressive = false, containerStyle, ...props }: ImageOptiProps) {
  const hasPreview = !disableProgressive && props.format !== 'profile' && device.platform !== 'android';
  return hasPreview ? <ProgressiveImage {...props} containerStyle={containerStyle} /> : <PlainImage {...props} />;
}

function PlainImage({ source, format, res, style, imageStyle, resizeMode = 'cover', onError, ...rest }: Props) {
  const { record, handleError } = useRecord(source, format, res);
  const fail = (event: ImageErrorEventData) => {
    handleError();
    onError?.(event);
  };
  return <Picture {...rest} source={record} contentFit={FITS[resizeMode]} onError={fail} style={[style, imageStyle]} />;
}

/** Shows the small variant, blurred, until the picture itself is there. */
function ProgressiveImage({ containerStyle, style, imageStyle, onLoad, ...props }: ImageOptiProps) {
  const address = typeof props.source === 'object' ? props.source?.uri : undefined;
  const [loaded, setLoaded] = useState<string | null>();
  const finish = (event: ImageLoadEventData) => {
    setLoaded(address);
    onLoad?.(event);
  };
  return (
    <View style={[styles.clipped, style as StyleProp<ViewStyle>, containerStyle]}>
      {address && loaded !== address && (
        <PlainImage source={props.source} format="profile" res="sd" resizeMode={props.resizeMode} blurRadius={4} style={StyleSheet.absoluteFill} />
      )}
      <PlainImage {...props} onLoad={finish} style={StyleSheet.absoluteFill} imageStyle={imageStyle} />
    </View>
  );
}

/** The same behind content. */
function Background({ style, imageStyle, resizeMode, children, ...props }: Props & { children?: ReactNode }) {
  return (
    <View style={[styles.background, style as StyleProp<ViewStyle>]}>
      <PlainImage {...props} resizeMode={StyleSheet.flatten(imageStyle)?.resizeMode ?? resizeMode} style={StyleSheet.absoluteFill} imageStyle={imageStyle} />
      {children}
    </View>
  );
}

export const ImageOpti = Object.assign(OptimisedImage, { Background });

const styles = StyleSheet.create({
  clipped: { overflow: 'hidden' },
  background: { width: '100%', height: '100%', overflow: 'hidden' },
});
