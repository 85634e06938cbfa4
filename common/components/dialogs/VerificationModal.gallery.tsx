import { type ComponentProps, useState } from 'react';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { VerificationModal } from './VerificationModal';

function Opener(props: ComponentProps<typeof VerificationModal>) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <PrimaryButton label="Ask" onPress={() => setOpen(true)} />
      <VerificationModal visible={isOpen} onPressClose={close} onPressLeft={close} onPressRight={close} {...props} />
    </>
  );
}

const question = {
  descriptionStart: 'Withdraw the code ',
  descriptionMiddle: 'TEAM24',
  descriptionEnd: '? Nobody can sign up with it any more.',
};

export const states = {
  'A question': () => (
    <Opener
      {...question}
      leftButtonType="secondary"
      leftButtonLabel="Keep it"
      rightButtonType="primary"
      rightButtonLabel="Withdraw it"
    />
  ),
  'Long labels': () => (
    <Opener
      {...question}
      leftButtonType="secondary"
      leftButtonLabel="Leave it as it is"
      rightButtonType="primary"
      rightButtonLabel="Withdraw it for good"
    />
  ),
  'Under way': () => (
    <Opener
      {...question}
      isWaiting
      leftButtonType="secondary"
      leftButtonLabel="Keep it"
      rightButtonType="primary"
      rightButtonLabel="Withdraw it"
    />
  ),
  'An answer': () => (
    <Opener descriptionEnd="Thank you! We’ll answer by mail." rightButtonType="primary" rightButtonLabel="Good" />
  ),
};
