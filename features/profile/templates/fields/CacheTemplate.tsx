import { useState } from 'react';
import { useSelect, useSend } from '@/common/components/connected';
import { VerificationModal } from '@/common/components/VerificationModal';
import type { SettingsField } from '@/features/profile/settings/settings';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { PressableText } from './PressableText';

type Field = SettingsField & { disclamer?: string; button1?: string; button2?: string };

/** Starts the app anew without what it has loaded. Without a network it could not load it again, so then it says that. */
export default function CacheTemplate({ field: { text, style, disabled, disclamer, button1, button2 } }: { field: Field }) {
  const send = useSend();
  const isConnected = useSelect(network.selectors.isConnected);
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  function startAfresh() {
    close();
    send(isConnected ? app.actions.restart(true) : app.actions.requestSetBannerConfig({ type: 'normal', text: network.NO_INTERNET }));
  }
  return (
    <>
      <PressableText text={text} style={style} disabled={disabled} onPress={() => setOpen(true)} />
      <VerificationModal
        visible={isOpen}
        descriptionEnd={disclamer}
        leftButtonType="secondary"
        leftButtonLabel={button1}
        onPressLeft={close}
        rightButtonType="primary"
        rightButtonLabel={button2}
        onPressRight={startAfresh}
        onPressClose={close}
      />
    </>
  );
}
