import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { HostedPage, type HostedPageHandle } from './HostedPage';
import { SecondaryButton } from '../buttons/SecondaryButton';

/** A page that posts "hello" on load and echoes every message it receives. */
const ECHO = `<body style="font:20px sans-serif;padding:20px">A hosted page
<script>const say = (text) => parent.postMessage(text, '*'); addEventListener('message', ({ data }) => say('heard: ' + data)); say('hello')</script>`;

function Frame({ state }: { state?: 'loading' | 'failed' }) {
  const [address] = useState(() =>
    typeof document === 'undefined'
      ? 'https://example.com'
      : URL.createObjectURL(new Blob([ECHO], { type: 'text/html' })),
  );
  const page = useRef<HostedPageHandle>(null);
  const [text, setText] = useState('nothing yet');
  return (
    <>
      <View style={{ height: 320, marginHorizontal: -20 }}>
        <HostedPage ref={page} uri={address} state={state} onText={setText} onClose={() => setText('closed')} />
      </View>
      <Text>{text}</Text>
      <SecondaryButton label="Send" onPress={() => page.current?.send('good morning')} />
    </>
  );
}

export const states = {
  'A page that is there': () => <Frame />,
  'It has loaded, and is still opening what it shows': () => <Frame state="loading" />,
  'It cannot be reached': () => <Frame state="failed" />,
};
