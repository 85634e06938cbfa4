import type { SharedValue } from 'react-native-reanimated';
import { useLocalize } from '@/common/components/connected';
import { FloatingAction, FloatingHeader } from '../event/FloatingHeader';

type Props = {
  /** `theme` is 1 while the header is over the cover image, and 0 once the form is scrolled. */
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
