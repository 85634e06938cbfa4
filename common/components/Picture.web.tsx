import { Image } from 'expo-image';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { PictureProps } from './Picture';

/**
 * Browsers send no authorization with a picture. Such a picture is fetched instead and held, so that a row that scrolls
 * back into view shows it at once.
 */
const MAX_HELD = 500;
const held = new Map<string, string>();

/** A request that one or more views wait for; it ends with the last of them, so that those in view come first. */
type Request = { picture: Promise<string>; waiting: number; controller: AbortController };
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
  const request = { picture: fetchPicture().finally(() => requests.get(uri) === request && requests.delete(uri)), waiting: 0, controller };
  requests.set(uri, request);
  return request;
}

function leave(uri: string, request: Request) {
  request.waiting -= 1;
  if (request.waiting > 0 || requests.get(uri) !== request) return;
  requests.delete(uri);
  request.controller.abort();
}

export function Picture({ source, isClear = false, ...rest }: PictureProps) {
  // Without an empty text in its place, screen readers would announce every picture that has none.
  const shared = { accessibilityLabel: '', ...rest };
  if (typeof source === 'number') return <Image {...shared} source={source} />;
  const { uri, headers } = source;
  return uri && headers ? (
    <Fetched key={uri} {...shared} isClear={isClear} uri={uri} authorization={headers.Authorization} />
  ) : (
    <Image {...shared} source={uri} />
  );
}

function Fetched({ uri, authorization, isClear, style, onError, ...rest }: Omit<PictureProps, 'source'> & { uri: string; authorization: string }) {
  const [address, setAddress] = useState(() => held.get(uri));
  const fail = useEffectEvent((error: unknown) => onError?.({ error: String(error) }));

  useEffect(() => {
    if (address) return undefined;
    let isGone = false;
    const request = requests.get(uri) ?? start(uri, authorization);
    request.waiting += 1;
    request.picture.then(
      (loaded) => isGone || setAddress(loaded),
      (error: unknown) => isGone || fail(error),
    );
    return () => {
      isGone = true;
      leave(uri, request);
    };
  }, [uri, authorization, address]);

  return <Image {...rest} onError={onError} source={address} style={[style, !address && !isClear && styles.empty]} />;
}

const styles = StyleSheet.create({ empty: { backgroundColor: '#eee' } });
