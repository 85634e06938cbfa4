import { setAudioModeAsync } from 'expo-audio';

let allowsRecording = false;

/** Until this has run, an iPhone with the silent switch on plays nothing. Leaves a running recording alone. */
export const applyAudioMode = () => setAudioModeAsync({ allowsRecording, playsInSilentMode: true });

/** An iPhone records only in this mode, and leaving the mode stops the recording. */
export function setRecording(isRecording: boolean) {
  allowsRecording = isRecording;
  return applyAudioMode();
}
