import { useState } from 'react';
import { Text } from 'react-native';
import { CellWrapper } from './CellWrapper';
import { SwipeArea } from './SwipeArea';
import { SwipeButton } from './SwipeButton';
import { useOneOpenRow } from './useOneOpenRow';

export const states = {
  'Only one is open at a time': () => {
    const { setSwipeable } = useOneOpenRow();
    const [pressed, setPressed] = useState('none');
    return (
      <SwipeArea>
        {['First', 'Second', 'Third'].map((name) => (
          <CellWrapper
            key={name}
            border
            noOvershoot
            onPress={() => setPressed(name)}
            setSwipeable={setSwipeable}
            renderLeftActions={() => (
              <SwipeButton title="Keep" backgroundColor="#3a7d5d" onPress={() => setPressed('keep')} />
            )}
            renderRightActions={() => (
              <SwipeButton title="Remove" backgroundColor="#a8001a" onPress={() => setPressed('remove')} />
            )}
          >
            <Text style={{ paddingVertical: 24 }}>{name}</Text>
          </CellWrapper>
        ))}
        <Text>{`Pressed: ${pressed}`}</Text>
      </SwipeArea>
    );
  },
  'Without actions': () => (
    <CellWrapper onPress={() => {}}>
      <Text style={{ paddingVertical: 24 }}>A row to tap</Text>
    </CellWrapper>
  ),
};
