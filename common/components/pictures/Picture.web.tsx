import { type CSSProperties, useEffect, useEffectEvent, useState } from 'react';
import { Image, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { PictureProps } from './Picture';

/**
 * Browsers send no authorization with a picture. Such a picture is fetched instead and held, so that a row that scrolls
 * back into view shows it at once.
 */
const MAX_HELD = 500;
const held = new Map<string, string>();

/** A request that one or more views wait for; it ends with the last of them, so that those in view come first. */
type Request = { authorization: string; picture: Promise<string>; waiting: number; controller: AbortController };
const requests = new Map<string, Request>();

function hold(uri: string, picture: Blob) {
  const oldest = held.size >= MAX_HELD ? held.entries().next().value : undefined;
  if (oldest) {
    held.delete(oldest[0]);
    URL.revokeObjectURL(oldest[1]);
  }
  const address = URL.createObjectURL(picture);
  held.set(uri, address);
  return address;
}

function start(uri: string, authorization: string): Request {
  const controller = new AbortController();
  const fetchPicture = async () => {
    const response = await fetch(uri, { headers: { Authorization: authorization }, signal: controller.signal });
    if (!response.ok) throw new Error(`The picture was refused with status ${response.status}.`);
    return hold(uri, await response.blob());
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
    <Fetched key={uri} {...rest} uri={uri} authorization={headers.Authorization} />
  ) : (
    <Drawn {...rest} address={uri} />
  );
}

function Fetched({
  uri,
  authorization,
  fades = true,
  isClear = false,
  ...rest
}: Drawing & { uri: string; authorization: string }) {
  const [address, setAddress] = useState(() => held.get(uri));
  const [wasHeld] = useState(address !== undefined);
  /** Every start of the app renews the token: a picture that is on its way goes on with the old one, and takes the new one only if it is refused. */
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
    let isGone = false;
    const running = requests.get(uri);
    const request = running?.authorization === used ? running : start(uri, used);
    request.waiting += 1;
    request.picture.then(
      (loaded) => isGone || setAddress(loaded),
      (error: unknown) => isGone || fail(error),
    );
    return () => {
      isGone = true;
      leave(uri, request);
    };
  }, [uri, used, address]);

  return <Drawn {...rest} address={address} fades={fades && !wasHeld} isClear={isClear || wasHeld} />;
}

type Drawing = Omit<PictureProps, 'source'>;

/** The browser's own element: lists show hundreds of pictures, and a library around each would cost more than all the rest of a row. */
function Drawn({
  address,
  isClear,
  contentFit = 'cover',
  blurRadius,
  fades = false,
  accessibilityLabel = '',
  style,
  ...rest
}: Drawing & { address?: string }) {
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
          onError={() => onError?.({ error: `The picture ${address} cannot be drawn.` })}
        />
      )}
    </View>
  );
}

const FILLED = { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' } as const;
/** A picture that was not there at once takes the place of the grey gently. */
const FADING = { transition: 'opacity 150ms' } as const;

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  // Behind a picture with holes the grey goes once that is there: all at once, or the script's thread would have to draw each step.
  fading: { transitionProperty: 'background-color', transitionDuration: '0ms', transitionDelay: '150ms' } as ViewStyle,
  empty: { backgroundColor: 'rgba(128, 128, 128, 0.14)' },
});
