import { setAudioModeAsync } from 'expo-audio';

let allowsRecording = false;

/** Lets audio play even when the iPhone's silent switch is on. Does not interrupt a recording in progress. */
export const applyAudioMode = () => setAudioModeAsync({ allowsRecording, playsInSilentMode: true });

/** Switches the iOS audio session to or from recording mode. Leaving that mode stops any recording. */
export function setRecording(isRecording: boolean) {
  allowsRecording = isRecording;
  return applyAudioMode();
}
