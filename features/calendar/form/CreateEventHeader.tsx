import type { SharedValue } from 'react-native-reanimated';
import { FloatingAction, FloatingHeader } from '@/common/components/headers/FloatingHeader';
import { useLocalize } from '@/src/state/storeHooks';

type Props = {
  /** `theme` fades from 1 (transparent header over the cover image) to 0 (solid bar) as the user scrolls. */
  config: { theme: SharedValue<number> };
  /** True when editing an event that is already published. */
  edit: boolean;
  loading: boolean;
  onPress: () => void;
  dismiss: () => void;
};

/** The form's top bar: back, and save or publish. */
export function CreateEventHeader({ config: { theme }, edit, loading, onPress, dismiss }: Props) {
  const t = useLocalize();
  return (
    <FloatingHeader theme={theme} onBack={dismiss}>
      <FloatingAction label={t(edit ? 'save' : 'setup_publish')} theme={theme} isRunning={loading} onPress={onPress} />
    </FloatingHeader>
  );
}
