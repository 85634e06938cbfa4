import { type ComponentProps, useState } from 'react';
import { Text } from 'react-native';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { Camera } from './Camera';

function Opener(props: Partial<ComponentProps<typeof Camera>>) {
  const [isOpen, setOpen] = useState(false);
  const [told, setTold] = useState('');
  return (
    <>
      <PrimaryButton label="Open" onPress={() => setOpen(true)} />
      <Text testID="told">{told}</Text>
      <Camera
        {...props}
        isOpen={isOpen}
        onClose={() => setOpen(false)}
        onComplete={(media) => {
          setTold(media.map(({ mime, width, height }) => `${mime} ${width} x ${height}`).join(', '));
          setOpen(false);
        }}
      />
    </>
  );
}

export const states = {
  'One picture': () => <Opener />,
  'Several, beside what is there': () => <Opener multiple maxCountGallery={30} />,
};
