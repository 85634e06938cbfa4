import { type ComponentProps, useState } from 'react';
import { Text, View } from 'react-native';
import { GestureBottomSheet } from './GestureBottomSheet';
import { PrimaryButton } from '../buttons/PrimaryButton';

type Props = Pick<ComponentProps<typeof GestureBottomSheet>, 'snapPoints' | 'initialSnap'>;

function Opener(props: Props) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <PrimaryButton label="Open" onPress={() => setOpen(true)} />
      {isOpen && (
        <GestureBottomSheet
          {...props}
          onCloseEnd={() => setOpen(false)}
          renderContent={(close) => (
            <View style={{ padding: 20, gap: 20 }}>
              <Text>Drag me by my handle, or press beside me.</Text>
              <PrimaryButton label="Done" onPress={close} />
            </View>
          )}
        />
      )}
    </>
  );
}

export const states = {
  'One height': () => <Opener snapPoints={[300, 0]} />,
  'Three heights, opening at the middle one': () => <Opener snapPoints={[100, 600, 400, 0]} initialSnap={2} />,
};
