import { StyleSheet } from 'react-native';

/** These styles don't use the theme, because the environment selector renders before the theme is built. */
export const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'white', paddingHorizontal: 24, paddingVertical: 64 },
  header: { marginBottom: 48, gap: 4 },
  title: { fontSize: 20, fontWeight: '600', marginBottom: 12 },
  text: { fontSize: 16, lineHeight: 22, color: '#373737' },
  button: {
    minHeight: 48,
    borderRadius: 24,
    backgroundColor: '#c90322',
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 12,
  },
  buttonText: { color: 'white', fontSize: 16 },
  outlined: {
    backgroundColor: 'white',
    borderWidth: 1,
    borderColor: '#c90322',
    alignSelf: 'flex-start',
    paddingHorizontal: 20,
    marginBottom: 50,
  },
  outlinedText: { color: '#c90322' },
  notice: { textAlign: 'center' },
  lastResort: { marginTop: 32 },
  wide: { alignSelf: 'stretch', marginTop: 20 },
  splash: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'white' },
  logo: { width: 120, height: 120 },
  refusal: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
});
