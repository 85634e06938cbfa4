import { Image, StyleSheet, View } from 'react-native';
import logo from '@/src/assets/images/logo.png';

export const HeaderLogo = () => (
  <View style={styles.box}>
    <Image source={logo} resizeMode="contain" style={styles.logo} accessibilityLabel="Lumacrest" />
  </View>
);

const styles = StyleSheet.create({
  box: { height: 40, alignItems: 'center', justifyContent: 'center' },
  logo: { width: 120, height: 40 },
});
