import { FramedButton, type FramedButtonProps } from './FramedButton';
import { secondaryButtonLooks } from './SecondaryButton.styles';

/** The compact button, for actions beside others. Its label keeps to one line. */
export const SecondaryButton = (props: FramedButtonProps) => (
  <FramedButton {...props} looks={secondaryButtonLooks} numberOfLines={1} />
);
