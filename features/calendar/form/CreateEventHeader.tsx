import type { SharedValue } from 'react-native-reanimated';
import { useLocalize } from '@/common/components/connected';
import { FloatingAction, FloatingHeader } from '../event/FloatingHeader';

type Props = {
  /** `theme`: 1 over the cover, 0 once the page is scrolled. */
  config: { theme: SharedValue<number> };
  /** The event is already published. */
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
