import { FramedButton, type FramedButtonProps } from './FramedButton';
import { secondaryButtonLooks } from './SecondaryButton.styles';

/** A compact button for secondary actions. Its label is limited to one line. */
export const SecondaryButton = (props: FramedButtonProps) => (
  <FramedButton {...props} looks={secondaryButtonLooks} numberOfLines={1} />
);
