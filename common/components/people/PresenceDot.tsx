import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useLocalize } from '@/src/state/storeHooks';
import { presenceDotStyles } from './PresenceDot.styles';

type Props = {
  /** The presence status. No dot is shown when it is missing or "busy". */
  status?: string;
  /** Shows the dot for "offline" when `status` is missing or "busy", instead of no dot. */
  isAlwaysShown?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The dot on an avatar that shows whether the user is online, away or offline. */
export function PresenceDot({ status, isAlwaysShown = false, style }: Props) {
  const t = useLocalize();
  const sheet = presenceDotStyles.style;
  const isKnown = status === 'online' || status === 'away' || status === 'offline';
  if (!isKnown && !isAlwaysShown) return null;
  const look = isKnown ? status : 'offline';
  // Offline is the common case, so screen readers do not announce it in every row.
  const spoken = look === 'offline' ? undefined : ({ role: 'img', 'aria-label': t(`presence_${look}`) } as const);
  return (
    <View {...spoken} style={[sheet.ring, style]}>
      <View style={[sheet.disc, sheet[look]]} />
    </View>
  );
}
