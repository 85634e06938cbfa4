import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { onDeviceOrientation } from './deviceOrientation';
import { push } from './push';
import { signText } from './signature';
import { Press } from '../samples/Press';

function Orientation() {
  const [orientations, setOrientations] = useState<readonly string[]>([]);
  useEffect(() => onDeviceOrientation((next) => setOrientations((last) => [...last, next])), []);
  return <Text testID="orientations">{orientations.join(' ')}</Text>;
}

function Pushes() {
  const [opened, setOpened] = useState('');
  const [isAllowed, setAllowed] = useState<boolean>();
  useEffect(() => {
    push.start('test');
    push.setUser('12');
    push.addTags({ userId: '12', loggedIn: true });
    return push.onOpened((data) => setOpened(JSON.stringify(data)));
  }, []);
  const ask = async () => {
    await push.askPermission();
    setAllowed(await push.isSubscribed());
  };
  return (
    <View>
      <Press title="Allow notifications" onPress={ask} />
      <Text testID="allowed">{String(isAllowed)}</Text>
      <Text testID="opened">{opened}</Text>
    </View>
  );
}

function Signature() {
  const [signature, setSignature] = useState('');
  useEffect(() => void signText('a=1&b=é&token=x', 'secret12').then(setSignature), []);
  return <Text testID="signature">{signature}</Text>;
}

export const states = {
  'Device orientation': () => <Orientation />,
  'Push notifications': () => <Pushes />,
  Signature: () => <Signature />,
};
