import { type StyleProp, Text, type TextStyle } from 'react-native';
import { useLocalize } from '@/src/state/storeHooks';
import { useLang } from '@/src/state/useLang';

/** A score in the user's number format, such as "9,800 pts". */
export function Points({ score, style }: { score: number; style?: StyleProp<TextStyle> }) {
  const t = useLocalize();
  const { lang } = useLang();
  return <Text style={style}>{`${new Intl.NumberFormat(lang).format(score)}${t('battle_points')}`}</Text>;
}
