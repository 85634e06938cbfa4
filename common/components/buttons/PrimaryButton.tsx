import { FramedButton, type FramedButtonProps } from './FramedButton';
import { primaryButtonLooks } from './PrimaryButton.styles';

/** The button for a screen's main action. */
export const PrimaryButton = (props: FramedButtonProps) => <FramedButton {...props} looks={primaryButtonLooks} />;
