import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useLocalize } from '../connected';
import { presenceDotStyles } from './PresenceDot.styles';

type Props = {
  /** Its name; without one, and for "busy", there is no dot. */
  status?: string;
  /** Shows everybody who is neither online nor away as offline. */
  isAlwaysShown?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Says beside a picture whether its person is there. */
export function PresenceDot({ status, isAlwaysShown = false, style }: Props) {
  const t = useLocalize();
  const sheet = presenceDotStyles.style;
  const isKnown = status === 'online' || status === 'away' || status === 'offline';
  if (!isKnown && !isAlwaysShown) return null;
  const look = isKnown ? status : 'offline';
  // Absence is the rule, and not worth a word in every row of a list.
  const spoken = look === 'offline' ? undefined : ({ role: 'img', 'aria-label': t(`presence_${look}`) } as const);
  return (
    <View {...spoken} style={[sheet.ring, style]}>
      <View style={[sheet.disc, sheet[look]]} />
    </View>
  );
}
