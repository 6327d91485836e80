import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { registerRootComponent } from 'expo';
import { Provider } from 'jotai';
import type { ComponentType } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import 'react-native-reanimated';

const Stack = createNativeStackNavigator();

/** Starts one page on the app's base libraries and nothing else; it can open the others by their names. */
export function startPage(Page: ComponentType, others: Record<string, ComponentType> = {}) {
  registerRootComponent(() => (
    <Provider>
      <GestureHandlerRootView style={styles.fill}>
        <NavigationContainer>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            {Object.entries({ Page, ...others }).map(([name, component]) => (
              <Stack.Screen key={name} name={name} component={component} />
            ))}
          </Stack.Navigator>
        </NavigationContainer>
      </GestureHandlerRootView>
    </Provider>
  ));
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
