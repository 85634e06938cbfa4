import { type CSSProperties, useEffect, useEffectEvent, useState } from 'react';
import { Image, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { PictureProps } from './Picture';

const MAX_CACHED_IMAGES = 500;
/** Fetched images, as object URLs. An `<img>` cannot load these images itself, because it sends no auth token. */
const cachedUrls = new Map<string, string>();

/** A download, shared by all components that show the image, and aborted when all of them have unmounted. */
type Request = { authorization: string; picture: Promise<string>; waiting: number; controller: AbortController };
const requests = new Map<string, Request>();

function addToCache(uri: string, picture: Blob) {
  const oldest = cachedUrls.size >= MAX_CACHED_IMAGES ? cachedUrls.entries().next().value : undefined;
  if (oldest) {
    cachedUrls.delete(oldest[0]);
    URL.revokeObjectURL(oldest[1]);
  }
  const address = URL.createObjectURL(picture);
  cachedUrls.set(uri, address);
  return address;
}

function start(uri: string, authorization: string): Request {
  const controller = new AbortController();
  const fetchPicture = async () => {
    const response = await fetch(uri, { headers: { Authorization: authorization }, signal: controller.signal });
    if (!response.ok) throw new Error(`The image request failed with status ${response.status}.`);
    return addToCache(uri, await response.blob());
  };
  const request = {
    authorization,
    picture: fetchPicture().finally(() => requests.get(uri) === request && requests.delete(uri)),
    waiting: 0,
    controller,
  };
  requests.set(uri, request);
  return request;
}

function leave(uri: string, request: Request) {
  request.waiting -= 1;
  if (request.waiting > 0 || requests.get(uri) !== request) return;
  requests.delete(uri);
  request.controller.abort();
}

export function Picture({ source, ...rest }: PictureProps) {
  if (typeof source === 'number')
    return <Image accessible={false} source={source} resizeMode="cover" style={rest.style as StyleProp<ImageStyle>} />;
  const { uri, headers } = source;
  return uri && headers ? (
    <AuthorizedImage key={uri} {...rest} uri={uri} authorization={headers.Authorization} />
  ) : (
    <HtmlImage {...rest} address={uri} />
  );
}

function AuthorizedImage({
  uri,
  authorization,
  fades = true,
  isClear = false,
  ...rest
}: ImageOptions & { uri: string; authorization: string }) {
  const [address, setAddress] = useState(() => cachedUrls.get(uri));
  const [wasCached] = useState(address !== undefined);
  /** The auth token of this download. A renewed token is not used until the download fails. */
  const [used, setUsed] = useState(authorization);
  const [isRefused, setRefused] = useState(false);
  if (isRefused && used !== authorization) {
    setUsed(authorization);
    setRefused(false);
  }
  const fail = useEffectEvent((error: unknown) => {
    setRefused(true);
    if (used === authorization) rest.onError?.({ error: String(error) });
  });

  useEffect(() => {
    if (address) return undefined;
    let isCancelled = false;
    const running = requests.get(uri);
    const request = running?.authorization === used ? running : start(uri, used);
    request.waiting += 1;
    request.picture.then(
      (loaded) => isCancelled || setAddress(loaded),
      (error: unknown) => isCancelled || fail(error),
    );
    return () => {
      isCancelled = true;
      leave(uri, request);
    };
  }, [uri, used, address]);

  return <HtmlImage {...rest} address={address} fades={fades && !wasCached} isClear={isClear || wasCached} />;
}

type ImageOptions = Omit<PictureProps, 'source'>;

/** A plain `<img>`. Lists show hundreds of images, for which the image library is too slow in the browser. */
function HtmlImage({
  address,
  isClear,
  contentFit = 'cover',
  blurRadius,
  fades = false,
  accessibilityLabel = '',
  style,
  ...rest
}: ImageOptions & { address?: string }) {
  const { onLoad, onError, priority: _priority, cachePolicy: _cachePolicy, ...view } = rest;
  const [loaded, setLoaded] = useState<string>();
  const isEmpty = !address || loaded !== address;
  const look: CSSProperties = {
    ...FILLED,
    objectFit: contentFit,
    filter: blurRadius ? `blur(${blurRadius}px)` : undefined,
    ...(fades && FADING),
  };
  return (
    <View
      {...(view as object)}
      style={[styles.box, fades && styles.fading, style as StyleProp<ViewStyle>, isEmpty && !isClear && styles.empty]}
    >
      {address && (
        <img
          key={address}
          src={address}
          alt={accessibilityLabel}
          style={fades && isEmpty ? { ...look, opacity: 0 } : look}
          onLoad={({ currentTarget: picture }) => {
            setLoaded(address);
            const { naturalWidth: width, naturalHeight: height } = picture;
            onLoad?.({ cacheType: 'none', source: { url: address, width, height, mediaType: null } });
          }}
          onError={() => onError?.({ error: `The image ${address} failed to load.` })}
        />
      )}
    </View>
  );
}

const FILLED = { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' } as const;
/** Fades in an image that was not cached, over the grey placeholder. */
const FADING = { transition: 'opacity 150ms' } as const;

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  // Keeps the grey placeholder colour behind the image until the image has faded in.
  fading: { transitionProperty: 'background-color', transitionDuration: '0ms', transitionDelay: '150ms' } as ViewStyle,
  empty: { backgroundColor: 'rgba(128, 128, 128, 0.14)' },
});
