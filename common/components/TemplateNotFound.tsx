import { StyleSheet, Text, View } from 'react-native';

/** Stands where content names a template that this app does not have. */
export function TemplateNotFound({ category, templateName }: { category: string; templateName: string }) {
  return (
    <View style={styles.box}>
      <Text style={styles.title}>Template not found</Text>
      <Text style={styles.name}>{`${templateName} in ${category}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1, padding: 10, alignItems: 'center', justifyContent: 'center', backgroundColor: '#EEEEEE' },
  title: { fontSize: 16 },
  name: { fontSize: 12 },
});
