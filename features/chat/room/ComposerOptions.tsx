import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { Icon, type IconName } from '@/common/components/Icon';
import { Touchable } from '@/common/components/Touchable';
import { useAnimatedValue } from '@/common/components/useAnimatedValue';
import { trayStyles } from './trays.styles';

const OPTION = 38;
const GLIDE = 250;

type Props = {
  /** What is typed: the field then takes the room, and one sign leads back to the options until the next letter. */
  text: string;
  isTrayOpen: boolean;
  onToggleTray: () => void;
  onCamera: () => void;
  onPictures: () => void;
};

/** Before the field: everything that can be sent beside words. */
export function ComposerOptions({ text, isTrayOpen, onToggleTray, onCamera, onPictures }: Props) {
  const t = useLocalize();
  const [openedFor, setOpenedFor] = useState<string>();
  const isClosed = text !== '' && openedFor !== text;
  const width = useAnimatedValue(isClosed ? OPTION : 3 * OPTION);
  useEffect(() => {
    const glide = Animated.timing(width, { toValue: isClosed ? OPTION : 3 * OPTION, duration: GLIDE, useNativeDriver: false });
    glide.start();
    return () => glide.stop();
  }, [isClosed, width]);

  const sheet = trayStyles.style;
  const option = (icon: IconName, label: string, onPress: () => void) => (
    <Touchable accessibilityLabel={t(label)} onPress={onPress} style={sheet.option}>
      <Icon icon={icon} size={24} style={sheet.optionGlyph} />
    </Touchable>
  );
  return (
    <Animated.View style={[sheet.options, { width }]}>
      {isClosed ? (
        option('right-open', 'chat_options', () => setOpenedFor(text))
      ) : (
        <>
          {option(isTrayOpen ? 'close-circled' : 'plus-circled-filled', 'add_more', onToggleTray)}
          {option('camera', 'camera_take', onCamera)}
          {option('image', 'add_pictures', onPictures)}
        </>
      )}
    </Animated.View>
  );
}
