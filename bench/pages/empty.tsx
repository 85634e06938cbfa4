/** A minimal app with the same libraries as ours: the baseline for the start-up benchmark. */
import '@gorhom/bottom-sheet';
import '@legendapp/list/react-native';
import '@react-navigation/bottom-tabs';
import '@react-navigation/drawer';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import 'dayjs';
import { registerRootComponent } from 'expo';
import 'expo-image';
import 'graphql-ws/client';
import { Text, View } from 'react-native';
import 'react-native-gesture-handler';
import 'react-native-reanimated';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { applyMiddleware, legacy_createStore } from 'redux';
import createSagaMiddleware from 'redux-saga';

const store = legacy_createStore((state: object = {}) => state, applyMiddleware(createSagaMiddleware()));
const { Navigator, Screen } = createStackNavigator();

const EmptyScreen = () => (
  <View>
    <Text>Ready</Text>
  </View>
);

document.getElementById('splash')?.remove();
registerRootComponent(() => (
  <SafeAreaProvider>
    <Provider store={store}>
      <NavigationContainer>
        <Navigator>
          <Screen name="empty" component={EmptyScreen} />
        </Navigator>
      </NavigationContainer>
    </Provider>
  </SafeAreaProvider>
));
