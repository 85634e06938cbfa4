import { useEffect, useRef, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { CameraView } from './CameraView';
import type { CameraHandle } from './CameraView.types';
import { permissions } from '../system/permissions';
import { photoRoll } from './photoRoll';
import type { PickedFile } from './pickers.types';
import { Press } from '../samples/Press';

function Camera() {
  const camera = useRef<CameraHandle>(null);
  const [isAllowed, setAllowed] = useState(false);
  const [isReady, setReady] = useState(false);
  const [isFront, setFront] = useState(false);
  const [zoom, setZoom] = useState(0);
  const [taken, setTaken] = useState<PickedFile>();
  const [error, setError] = useState('');

  useEffect(() => void permissions.askForCamera().then(setAllowed), []);
  const take = () =>
    camera
      .current!.takePicture({ quality: 0.85, maxSide: 400 })
      .then(setTaken, (failure: unknown) => setError(String(failure)));
  return (
    <View>
      {isAllowed && (
        <CameraView
          ref={camera}
          side={isFront ? 'front' : 'back'}
          zoom={zoom}
          isFlashOn={false}
          style={styles.picture}
          onReady={() => setReady(true)}
          onError={setError}
        />
      )}
      <Press title="Take" disabled={!isReady} onPress={take} />
      <Press title="Switch camera" onPress={() => setFront(!isFront)} />
      <Press title="Zoom in" onPress={() => setZoom(Math.min(1, zoom + 0.25))} />
      {taken && <Image source={{ uri: taken.uri }} style={styles.picture} />}
      <Text testID="taken">{taken && JSON.stringify({ ...taken, uri: taken.uri.slice(0, 30) })}</Text>
      <Text testID="error">{error}</Text>
    </View>
  );
}

function Roll() {
  const [names, setNames] = useState<string>();
  useEffect(
    () =>
      void photoRoll
        .read(10)
        .then(({ photos, next }) => setNames(`${photos.map(({ name }) => name).join(', ')} / ${next}`)),
    [],
  );
  return <Text testID="roll">{names}</Text>;
}

export const states = { Camera: () => <Camera />, 'Photo roll': () => <Roll /> };

const styles = StyleSheet.create({ picture: { height: 200, backgroundColor: 'black' } });
