import { View } from 'react-native';
import { PresenceDot } from './PresenceDot';
import { ProfilePicture } from './ProfilePicture';

const row = { flexDirection: 'row', flexWrap: 'wrap', gap: 16 } as const;
const face = (id: string) => ({ id, uri: undefined });
const people = (count: number) => Array.from({ length: count }, (_, index) => face(String(index)));

export const states = {
  'One to five people, and very many': () => (
    <View style={row}>
      {[1, 2, 3, 5, 150].map((count) => (
        <ProfilePicture key={count} pictures={people(count)} borderColor="white" />
      ))}
    </View>
  ),
  'Online, away, offline; busy has no dot': () => (
    <View style={row}>
      {['online', 'away', 'offline', 'busy'].map((status) => (
        <ProfilePicture key={status} pictures={people(1)} userStatus={status} />
      ))}
    </View>
  ),
  'Large, and square': () => (
    <View style={row}>
      <ProfilePicture pictures={people(1)} containerStyle={{ width: 80, height: 80 }} userStatus="online" />
      <ProfilePicture pictures={people(3)} bordeless borderColor="white" />
    </View>
  ),
  'The dot alone': () => (
    <View style={row}>
      <PresenceDot status="online" />
      <PresenceDot status="busy" isAlwaysShown />
    </View>
  ),
};
