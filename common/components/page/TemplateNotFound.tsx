import { Text, View } from 'react-native';
import { LumacrestStyle } from '../theme/LumacrestStyle';

/** The placeholder shown when content refers to a template that the app does not have. */
export function TemplateNotFound({ category, templateName }: { category: string; templateName: string }) {
  const { style } = styles;
  return (
    <View style={style.box}>
      <Text style={style.title}>Template not found</Text>
      <Text style={style.name}>{`${templateName} in ${category}`}</Text>
    </View>
  );
}

const styles = new LumacrestStyle({
  box: { flex: 1, padding: 10, alignItems: 'center', justifyContent: 'center', backgroundColor: '#EEEEEE' },
  title: { fontFamily: '$boldFont', fontSize: 16 },
  name: { fontFamily: '$regularFont', fontSize: 12 },
});
