import type { ComponentProps } from 'react';
import { Text, View } from 'react-native';
import { LumacrestStyle } from '../theme/LumacrestStyle';
import { Touchable } from '../buttons/Touchable';
import type { PopoverOption } from './DirectionalBox';
import { OptionsPopoverModal } from './OptionsPopoverModal';
import { usePopover } from './usePopover';

const styles = new LumacrestStyle({
  mine: { alignSelf: 'flex-end', padding: 12, backgroundColor: '$sentMessageBackground', borderRadius: 10 },
  theirs: { alignSelf: 'flex-start', padding: 12, backgroundColor: '$receivedMessageBackground', borderRadius: 10 },
  textOfMine: { color: '$sentMessageTextColor', fontFamily: '$regularFont', fontSize: 16 },
  textOfTheirs: { color: '$receivedMessageTextColor', fontFamily: '$regularFont', fontSize: 16 },
  delete: { color: '$errorColor' },
});

type Props = Omit<ComponentProps<typeof OptionsPopoverModal>, 'visible' | 'opts' | 'setModal' | 'elementInfo'> & {
  text: string;
};

function Bubble({ text, ...rest }: Props) {
  const { ref, open, close, popover } = usePopover();
  const opts: PopoverOption[] = [
    { icon: 'reply', label: 'Reply', action: close },
    { icon: 'copy', label: 'Copy', action: close },
    { icon: 'transfer', label: 'Forward to a colleague', action: close },
    { icon: 'trash', label: 'Delete', style: styles.style.delete, action: close },
  ];
  const isMine = (rest.direction ?? 0) > 0;
  return (
    <>
      <View ref={ref} collapsable={false} style={isMine ? styles.style.mine : styles.style.theirs}>
        <Touchable onPress={open}>
          <Text style={isMine ? styles.style.textOfMine : styles.style.textOfTheirs}>{text}</Text>
        </Touchable>
      </View>
      <OptionsPopoverModal {...rest} {...popover} opts={opts} />
    </>
  );
}

const REACTIONS = [
  { key: 'like', label: '👍', me: true },
  { key: 'dislike', label: '👎' },
];

export const states = {
  'Somebody else’s message': () => <Bubble text="How was the launch?" horizontal direction={-1} />,
  'One’s own message': () => <Bubble text="Wonderful!" horizontal direction={1} />,
  'In the middle, with reactions': () => <Bubble text="A comment" reactions={REACTIONS} />,
  'In the lower half of the screen': () => (
    <View style={{ marginTop: 360 }}>
      <Bubble text="Everyone asked for samples." horizontal direction={1} />
    </View>
  ),
};
