import { Text, View } from 'react-native';
import { Modal } from '@/platform/views/Modal';
import { useLocalize } from '@/src/state/storeHooks';
import type { ButtonLevel } from '../buttons/FramedButton.styles';
import { Icon, ICON_NAMES } from '../icons/Icon';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { Touchable } from '../buttons/Touchable';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';
import { verificationStyles } from './VerificationModal.styles';

type Props = {
  visible?: boolean;
  /** The message consists of these three texts, joined without spaces. The middle one is highlighted. */
  descriptionStart?: string;
  descriptionMiddle?: string;
  descriptionEnd?: string;
  /** The style of the left button. Without a style, the button is hidden. */
  leftButtonType?: ButtonLevel | null;
  leftButtonLabel?: string;
  onPressLeft?: () => void;
  /** The style of the right button. Without a style, the button is hidden. */
  rightButtonType?: ButtonLevel | null;
  rightButtonLabel?: string;
  onPressRight?: () => void;
  /** Called by the close icon and the system back button. A tap on the backdrop does nothing. */
  onPressClose?: () => void;
  /** Shows a spinner in the right button while the confirmed action is pending. */
  isWaiting?: boolean;
  animation?: 'fade' | 'slide' | 'none';
};

const nothing = () => {};

/** A dialog that confirms an irreversible action or reports its result. The parent controls it through `visible`. */
export function VerificationModal({
  visible = false,
  descriptionStart = '',
  descriptionMiddle = '',
  descriptionEnd = '',
  leftButtonType = null,
  leftButtonLabel = '',
  onPressLeft = nothing,
  rightButtonType = null,
  rightButtonLabel = '',
  onPressRight = nothing,
  onPressClose = nothing,
  isWaiting = false,
  animation = 'fade',
}: Props) {
  const t = useLocalize();
  useCloseOnBlur(() => visible && onPressClose());
  const sheet = verificationStyles.style;
  return (
    <Modal
      transparent
      visible={visible}
      animationType={animation}
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onPressClose}
    >
      <View style={sheet.layer}>
        <View accessibilityViewIsModal style={sheet.box}>
          <Touchable accessibilityLabel={t('close')} onPress={onPressClose} style={sheet.close}>
            <Icon icon={ICON_NAMES.CLOSE} size={15} style={sheet.glyph} />
          </Touchable>
          <Text style={sheet.message}>
            {descriptionStart}
            <Text style={sheet.emphasis}>{descriptionMiddle}</Text>
            {descriptionEnd}
          </Text>
          <View style={sheet.buttons}>
            {leftButtonType && (
              <PrimaryButton
                level={leftButtonType}
                label={leftButtonLabel}
                enabled={!isWaiting}
                onPress={onPressLeft}
              />
            )}
            {rightButtonType && (
              <PrimaryButton
                level={rightButtonType}
                label={rightButtonLabel}
                loading={isWaiting}
                onPress={onPressRight}
              />
            )}
          </View>
        </View>
      </View>
    </Modal>
  );
}
