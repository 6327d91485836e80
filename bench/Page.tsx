import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { registerRootComponent } from 'expo';
import { Provider } from 'jotai';
import type { ComponentType } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import 'react-native-reanimated';

const Stack = createNativeStackNavigator();

/** Starts one page on the app's base libraries and nothing else. */
export function startPage(Page: ComponentType) {
  registerRootComponent(() => (
    <Provider>
      <GestureHandlerRootView style={styles.fill}>
        <NavigationContainer>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen name="Page" component={Page} />
          </Stack.Navigator>
        </NavigationContainer>
      </GestureHandlerRootView>
    </Provider>
  ));
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
