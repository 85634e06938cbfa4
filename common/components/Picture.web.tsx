import { Image } from 'expo-image';
import { useEffect, useEffectEvent, useState } from 'react';
import type { PictureProps } from './Picture';

/**
 * Browsers send no authorization with a picture. Such a picture is fetched instead and held, so that a row that scrolls
 * back into view shows it at once.
 */
const MAX_HELD = 500;
const held = new Map<string, string>();
const running = new Map<string, Promise<string>>();

async function fetchPicture(uri: string, headers: Record<string, string>) {
  const response = await fetch(uri, { headers });
  if (!response.ok) throw new Error(`The picture was refused with status ${response.status}.`);
  const address = URL.createObjectURL(await response.blob());
  const oldest = held.size >= MAX_HELD ? held.entries().next().value : undefined;
  if (oldest) {
    held.delete(oldest[0]);
    URL.revokeObjectURL(oldest[1]);
  }
  held.set(uri, address);
  return address;
}

/** Views that want the same picture share one request. */
function load(uri: string, headers: Record<string, string>) {
  const request = running.get(uri) ?? fetchPicture(uri, headers).finally(() => running.delete(uri));
  running.set(uri, request);
  return request;
}

export function Picture({ source, ...rest }: PictureProps) {
  if (typeof source === 'number') return <Image {...rest} source={source} />;
  const { uri, headers } = source;
  return uri && headers ? <Fetched key={uri} {...rest} uri={uri} authorization={headers.Authorization} /> : <Image {...rest} source={uri} />;
}

function Fetched({ uri, authorization, onError, ...rest }: Omit<PictureProps, 'source'> & { uri: string; authorization: string }) {
  const [address, setAddress] = useState(() => held.get(uri));
  const fail = useEffectEvent((error: unknown) => onError?.({ error: String(error) }));

  useEffect(() => {
    if (address) return undefined;
    let isGone = false;
    load(uri, { Authorization: authorization }).then(
      (loaded) => isGone || setAddress(loaded),
      (error: unknown) => isGone || fail(error),
    );
    return () => {
      isGone = true;
    };
  }, [uri, authorization, address]);

  return <Image {...rest} onError={onError} source={address} />;
}
