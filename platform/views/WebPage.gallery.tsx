import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { defaultBackendUrl } from '../system/defaultBackendUrl';
import { WebPage } from './WebPage';
import type { WebPageHandle } from './WebPage.types';
import { Press } from '../samples/Press';

function Hosted() {
  const page = useRef<WebPageHandle>(null);
  const [texts, setTexts] = useState<readonly string[]>([]);
  const [loads, setLoads] = useState<readonly boolean[]>([]);
  return (
    <View>
      <WebPage
        ref={page}
        uri={`${defaultBackendUrl()}/samples/page.html`}
        style={styles.page}
        onText={(text) => setTexts((last) => [...last, text])}
        onLoad={(isLoaded) => setLoads((last) => [...last, isLoaded])}
      />
      <Press title="Send" onPress={() => page.current?.send(`it's "quoted" </script> \u2028 €`)} />
      <Press title="Reload" onPress={() => page.current?.reload()} />
      <Text testID="texts">{JSON.stringify(texts)}</Text>
      <Text testID="loads">{JSON.stringify(loads)}</Text>
    </View>
  );
}

export const states = { 'A page that answers': () => <Hosted /> };

const styles = StyleSheet.create({ page: { height: 120 } });
