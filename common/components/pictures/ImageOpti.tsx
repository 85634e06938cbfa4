import type { ImageErrorEventData, ImageLoadEventData } from 'expo-image';
import { type ReactNode, useState } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import * as auth from '@/features/auth/data/auth';
import { device } from '@/platform/system/device';
import { offlineImages } from '@/platform/storage/offlineImages';
import { type ComputedUri, computeUri, type ImageFormat, type ImageResolution } from '@/src/services/imageUri';
import * as network from '@/src/state/network';
import { useSelect } from '@/src/state/storeHooks';
import { Loader } from '../page/Loader';
import { Picture, type PictureProps } from './Picture';

type Source = ComputedUri | { uri?: string | null } | number | null | undefined;

type Props = Omit<PictureProps, 'source' | 'style' | 'contentFit' | 'resizeMode'> & {
  /** The image's URL, a result of `computeUri`, or a bundled image. */
  source: Source;
  /** The size variant to load. */
  format: ImageFormat;
  /** The resolution to load. The default depends on the screen's pixel density. */
  res?: ImageResolution;
  style?: StyleProp<ImageStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  resizeMode?: keyof typeof FITS;
  /** Does not cache the image. */
  noCache?: boolean;
};
type ImageOptiProps = Props & {
  containerStyle?: StyleProp<ViewStyle>;
  /** Turns off the blurred preview that is shown while the image loads. */
  disableProgressive?: boolean;
  /** Shows a spinner while the image loads. */
  useLoader?: boolean;
  /** Gives the container the image's aspect ratio. */
  ratio?: boolean;
};

const FITS = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'none',
  repeat: 'cover',
  none: 'none',
} as const;

const isComputed = (source: Source): source is ComputedUri =>
  typeof source === 'object' && source !== null && ('headers' in source || 'fallback' in source);

/** Picks the URL to load: first the main URL, after an error the fallback URL, then a copy on the device. */
function useImageSource(source: Source, format: ImageFormat, res?: ImageResolution) {
  const authorization = useSelect(auth.selectors.authorization);
  const [failed, setFailed] = useState<string>();
  const [kept, setKept] = useState<{ address: string; uri: string }>();
  if (typeof source === 'number') return { imageSource: source, handleError: () => {} };
  const computed = isComputed(source) ? source : computeUri(source, format, res, authorization);
  const address = isComputed(source) ? undefined : source?.uri;
  const hasFallback = computed.fallback !== undefined && computed.uri !== failed;

  function handleError() {
    setFailed(computed.uri);
    if (address && !hasFallback) void offlineImages.find(address).then((uri) => uri && setKept({ address, uri }));
  }
  if (kept && kept.address === address) return { imageSource: { uri: kept.uri }, handleError };
  return { imageSource: computed.fallback && !hasFallback ? computed.fallback : computed, handleError };
}

/** An image from the back end, loaded in the size variant given by `format`. */
function OptimisedImage({
  disableProgressive = false,
  useLoader = false,
  ratio = false,
  containerStyle,
  ...props
}: ImageOptiProps) {
  const hasPreview = !disableProgressive && props.format !== 'profile' && device.platform !== 'android';
  if (!hasPreview && !useLoader && !ratio) return <PlainImage {...props} />;
  return <BoxedImage {...props} {...{ hasPreview, useLoader, ratio, containerStyle }} />;
}

function PlainImage({
  source,
  format,
  res,
  style,
  imageStyle,
  resizeMode = 'cover',
  noCache = false,
  onError,
  ...rest
}: Props) {
  const { imageSource, handleError } = useImageSource(source, format, res);
  const isConnected = useSelect(network.selectors.isConnected);
  const [failedOffline, setFailedOffline] = useState(false);
  const fail = (event: ImageErrorEventData) => {
    handleError();
    if (!isConnected) setFailedOffline(true);
    onError?.(event);
  };
  return (
    <Picture
      // For an image that failed offline, the key changes when the network returns, which loads the image again.
      key={String(failedOffline && isConnected)}
      cachePolicy={noCache ? 'none' : 'memory-disk'}
      {...rest}
      source={imageSource}
      contentFit={FITS[resizeMode]}
      onError={fail}
      style={[style, imageStyle]}
    />
  );
}

type BoxedProps = Omit<ImageOptiProps, 'disableProgressive'> & { hasPreview: boolean };

/** Shows a blurred thumbnail or a spinner in the image's place while it loads. */
function BoxedImage({
  hasPreview,
  useLoader,
  ratio,
  containerStyle,
  style,
  imageStyle,
  onLoad,
  onError,
  ...props
}: BoxedProps) {
  const address = typeof props.source === 'object' ? props.source?.uri : undefined;
  const [settled, setSettled] = useState<{ address: typeof address; aspectRatio?: number }>();
  const isWaiting = Boolean(address) && settled?.address !== address;
  const isLoaded = !isWaiting && settled?.aspectRatio !== undefined;
  const finish = (event: ImageLoadEventData) => {
    setSettled({ address, aspectRatio: event.source.width / event.source.height });
    onLoad?.(event);
  };
  const fail = (event: ImageErrorEventData) => {
    setSettled({ address });
    onError?.(event);
  };
  return (
    <View
      style={[
        styles.clipped,
        style as StyleProp<ViewStyle>,
        containerStyle,
        ratio && { aspectRatio: settled?.aspectRatio },
      ]}
    >
      {hasPreview && address && !isLoaded && (
        <PlainImage
          source={props.source}
          format="profile"
          res="sd"
          resizeMode={props.resizeMode}
          blurRadius={4}
          style={StyleSheet.absoluteFill}
        />
      )}
      <PlainImage
        {...props}
        isClear={hasPreview || useLoader}
        fades={!hasPreview}
        onLoad={finish}
        onError={fail}
        style={StyleSheet.absoluteFill}
        imageStyle={imageStyle}
      />
      {useLoader && isWaiting && <Loader style={StyleSheet.absoluteFill} />}
    </View>
  );
}

/** An optimised image as the background of its children. */
function Background({ style, imageStyle, resizeMode, children, ...props }: Props & { children?: ReactNode }) {
  return (
    <View style={[styles.background, style as StyleProp<ViewStyle>]}>
      <PlainImage
        {...props}
        resizeMode={StyleSheet.flatten(imageStyle)?.resizeMode ?? resizeMode}
        style={StyleSheet.absoluteFill}
        imageStyle={imageStyle}
      />
      {children}
    </View>
  );
}

export const ImageOpti = Object.assign(OptimisedImage, { Background });

const styles = StyleSheet.create({
  clipped: { overflow: 'hidden' },
  background: { width: '100%', height: '100%', overflow: 'hidden' },
});
