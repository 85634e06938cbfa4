import { Text, View } from 'react-native';
import type { ReleaseChange } from '@/src/state/appConfig';
import { Icon, toIconName } from '../icons/Icon';
import { releaseChangesStyles } from './ReleaseChanges.styles';

export const ReleaseChanges = ({ changes }: { changes: readonly ReleaseChange[] }) => (
  <View style={releaseChangesStyles.style.changes}>
    {changes.map((change) => (
      <Change key={change.title} {...change} />
    ))}
  </View>
);

function Change({ icon, title, description }: ReleaseChange) {
  const { style } = releaseChangesStyles;
  const glyph = toIconName(icon);
  return (
    <View style={style.change}>
      {glyph && <Icon icon={glyph} size={20} style={style.glyph} />}
      <View style={style.texts}>
        <Text style={style.title}>{title}</Text>
        <Text style={style.description}>{description}</Text>
      </View>
    </View>
  );
}
