import { useEffect, useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { microphone, recordSound } from './recorder';
import type { RecordedSound, Recording } from './recorder.types';
import { openSound } from './sound';
import type { Sound, SoundProgress } from './sound.types';
import { Press } from '../samples/Press';

function VoiceMessage() {
  const recording = useRef<Recording>(undefined);
  const sound = useRef<Sound>(undefined);
  const [length, setLength] = useState(0);
  const [file, setFile] = useState<RecordedSound>();
  const [progress, setProgress] = useState<SoundProgress>();
  const [error, setError] = useState('');

  useEffect(
    () => () => {
      void recording.current?.stop();
      sound.current?.close();
    },
    [],
  );

  const record = async () => {
    if (!(await microphone.ask())) return setError('refused');
    recording.current = recordSound(setLength);
    recording.current.started.catch((failure: unknown) => setError(String(failure)));
  };
  const stop = async () => setFile(await recording.current?.stop());
  const play = () => {
    if (!file) return;
    sound.current?.close();
    sound.current = openSound(file.uri, setProgress);
    sound.current.play();
  };
  return (
    <View>
      <Press title="Record" onPress={record} />
      <Text testID="length">{length}</Text>
      <Press title="Stop" onPress={stop} />
      <Text testID="file">{JSON.stringify(file)}</Text>
      <Press title="Listen" disabled={!file} onPress={play} />
      <Press title="Pause" disabled={!file} onPress={() => sound.current?.pause()} />
      <Press title="Resume" disabled={!file} onPress={() => sound.current?.play()} />
      <Text testID="progress">{JSON.stringify(progress)}</Text>
      <Text testID="error">{error}</Text>
    </View>
  );
}

export const states = { 'Voice message': () => <VoiceMessage /> };
